/*
 * Shows how far the wizard has come, as a sentence, a bar and a numbered list, all worked out from
 * one index and the shared list of steps. The index counts from zero and the display from one:
 * with four steps, index 1 reads as step 2 of 4 and fills the bar to 50%.
 */
import { cn } from '../../ui/cn';
import { STEPS } from './steps';

export function Progress({ stepIndex }: { stepIndex: number }) {
  return (
    <div className="grid gap-3">
      <p className="text-muted-foreground text-sm">
        Paso {stepIndex + 1} de {STEPS.length}
      </p>
      <div className="h-1.5 overflow-hidden rounded-full bg-secondary">
        <div
          className="h-full rounded-full bg-primary transition-[width]"
          style={{ width: `${((stepIndex + 1) / STEPS.length) * 100}%` }}
        />
      </div>
      <ol className="flex justify-between">
        {STEPS.map(({ label }, index) => {
          // Covers the steps already passed as well as the current one; only the current one is
          // also announced through aria-current.
          const isReached = index <= stepIndex;
          return (
            <li
              key={label}
              aria-current={index === stepIndex ? 'step' : undefined}
              className={cn(
                'flex items-center gap-2 text-sm',
                isReached ? 'font-medium text-primary' : 'text-muted-foreground',
              )}
            >
              <span
                className={cn(
                  'grid size-7 place-items-center rounded-full text-xs',
                  isReached ? 'bg-primary text-primary-foreground' : 'bg-secondary',
                )}
              >
                {index + 1}
              </span>
              <span className="max-sm:sr-only">{label}</span>
            </li>
          );
        })}
      </ol>
    </div>
  );
}
