/*
 * Shows a label, a bar and the count in numbers and percent, with a cancel button where onCancel
 * is given. Bar width and percentage come from one share, worked out anew on each render.
 */
import { useId } from 'react';
import { useTranslator } from '../i18n/language-context';
import { Button } from './button';

type ProgressProps = {
  label: string;
  value: number;
  max: number;
  /** Only where it really stops the work. */
  onCancel?: () => void;
};

/** Work that can be counted. */
export function Progress({ label, value, max, onCancel }: ProgressProps) {
  const translator = useTranslator();
  // Ties the visible label to the bar, and stays unique when several bars are on one page.
  const labelId = useId();
  // A max of 0 gives 0 instead of a division by zero, and a value beyond max stops at a full bar.
  // For 3 of 8 the share is 0.375: the bar is 37.5% wide and the text, rounded down, says 37%.
  const share = max > 0 ? Math.min(1, value / max) : 0;
  return (
    <div className="grid w-full justify-items-start gap-2">
      <p id={labelId} className="font-medium text-sm">
        {label}
      </p>
      <div
        role="progressbar"
        aria-labelledby={labelId}
        aria-valuemin={0}
        aria-valuenow={value}
        aria-valuemax={max}
        className="h-2 w-full overflow-hidden rounded-full bg-secondary"
      >
        <div
          className="h-full bg-primary transition-[width]"
          style={{ width: `${share * 100}%` }}
        />
      </div>
      <div className="flex w-full justify-between text-muted-foreground text-sm">
        <span>
          {value} {translator('Global.of')} {max}
        </span>
        <span>{Math.floor(share * 100)}%</span>
      </div>
      {onCancel && (
        <Button variant="outline" onClick={onCancel}>
          {translator('Global.cancel')}
        </Button>
      )}
    </div>
  );
}
