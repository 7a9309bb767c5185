/*
 * Lets the user pick one of three modes for a group and explains each in a popover beside the
 * label. The component keeps no state: the parent passes the current mode and gets the next one
 * through onChange. MODES drives both the help paragraphs and the segments, so the two list the
 * same modes in the same order. An empty value from the control is dropped, so the group is not
 * left without a mode.
 */
import { useTranslator } from '../../i18n/language-context';
import { HelpPopover } from '../../ui/help-popover';
import { Label } from '../../ui/label';
import { SegmentedControl } from '../../ui/segmented-control';
import type { ChoiceKind, ChoiceMode } from './choice';
import { CHOICE_WORDS } from './choice-words';

/**
 * Each pair ties a stored mode to the tail of its translation key; with 'Help' appended, the same
 * tail finds the explanation.
 */
const MODES = [
  ['fixed', 'modeFixed'],
  ['choose', 'modeChoose'],
  ['same_product', 'modeSameProduct'],
] as const;

type ChoiceModeFieldProps = {
  kind: ChoiceKind;
  mode: ChoiceMode;
  onChange: (mode: ChoiceMode) => void;
};

/** How the cashier fills a group, and what each way means. */
export function ChoiceModeField({ kind, mode, onChange }: ChoiceModeFieldProps) {
  const translator = useTranslator();
  // The key prefix depends on the kind, so both kinds need texts under the same tails.
  const { texts } = CHOICE_WORDS[kind];
  return (
    <div className="grid gap-2">
      <div className="flex items-center gap-1">
        <Label>{translator(`${texts}.groupMode`)}</Label>
        <HelpPopover
          label={translator(`${texts}.groupModeHelp`)}
          align="start"
          className="grid w-80 gap-3 text-sm"
        >
          <p className="font-medium">{translator(`${texts}.groupModeHelp`)}</p>
          {MODES.map(([value, name]) => (
            <p key={value} className="text-muted-foreground">
              <span className="font-medium text-foreground">{translator(`${texts}.${name}`)}:</span>{' '}
              {translator(`${texts}.${name}Help`)}
            </p>
          ))}
        </HelpPopover>
      </div>
      <SegmentedControl.Root
        aria-label={translator(`${texts}.groupMode`)}
        value={mode}
        onValueChange={(chosen) => chosen && onChange(chosen as ChoiceMode)}
      >
        {MODES.map(([value, name]) => (
          <SegmentedControl.Item key={value} value={value}>
            {translator(`${texts}.${name}`)}
          </SegmentedControl.Item>
        ))}
      </SegmentedControl.Root>
    </div>
  );
}
