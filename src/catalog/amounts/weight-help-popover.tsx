/*
 * Shows a help button whose popover explains decimal kilograms by a few examples, each written out
 * by the same formatter that `weights` offers for kilograms and grams.
 */
import { CircleQuestionMark } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { HelpPopover } from '../../ui/help-popover';
import { formatWeightKgG } from './weights';

/**
 * 10.07 comes out as 10 kg 70 g, not 7 g, and 0.25 as 250 g without kilograms. The numbers are
 * also the React keys, so none may appear twice.
 */
const WEIGHT_HELP_EXAMPLES_KG = [1.5, 10.07, 0.25];

/** Beside a weight field: what "10.07 kg" means. */
export function WeightHelpPopover() {
  const translator = useTranslator();
  return (
    <HelpPopover
      label={translator('ProductsCatalog.weightHelpAria')}
      icon={<CircleQuestionMark />}
      side="top"
      className="grid gap-2 text-sm"
    >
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
    </HelpPopover>
  );
}
