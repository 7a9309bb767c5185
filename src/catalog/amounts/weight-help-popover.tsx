import { CircleQuestionMark } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Popover, PopoverContent, PopoverTrigger } from '../../ui/popover';
import { formatWeightKgG } from './weights';

const WEIGHT_HELP_EXAMPLES_KG = [1.5, 10.07, 0.25];

/** Beside a weight field: what "10.07 kg" means. */
export function WeightHelpPopover() {
  const translator = useTranslator();
  return (
    <Popover>
      <PopoverTrigger asChild>
        <Button
          type="button"
          variant="ghost"
          size="icon"
          className="-my-1.5 size-6 text-muted-foreground"
          aria-label={translator('ProductsCatalog.weightHelpAria')}
        >
          <CircleQuestionMark />
        </Button>
      </PopoverTrigger>
      <PopoverContent side="top" className="grid gap-2 text-sm">
        <p className="font-medium">{translator('ProductsCatalog.weightHelpTitle')}</p>
        <p className="text-muted-foreground">{translator('ProductsCatalog.weightHelpKg')}</p>
        <ul className="tabular-nums">
          {WEIGHT_HELP_EXAMPLES_KG.map((kg) => (
            <li key={kg} className="flex justify-between">
              <span>{kg} kg</span>
              <span>{formatWeightKgG(kg)}</span>
            </li>
          ))}
        </ul>
        <p className="text-muted-foreground">{translator('ProductsCatalog.weightHelpFooter')}</p>
      </PopoverContent>
    </Popover>
  );
}
