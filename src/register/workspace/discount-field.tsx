import { useTranslator } from '../../i18n/language-context';
import { usePermissions } from '../../session/use-permissions';
import { Button } from '../../ui/button';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';
import { SAME_PRESS_MS, useProcessingGuard } from '../../ui/use-processing-guard';
import { parseDiscount, validateDiscountForRole } from './discount-limits';

type DiscountFieldProps = {
  id: string;
  label: string;
  /** What somebody else gave and this person may keep. */
  keptDiscount?: number;
  text: string;
  onTextChange: (text: string) => void;
  onApply: () => void;
};

/** A percentage off, within what whoever operates may give. */
export function DiscountField({
  id,
  label,
  keptDiscount,
  text,
  onTextChange,
  onApply,
}: DiscountFieldProps) {
  const translator = useTranslator();
  const { currentRole, permissionOverrides } = usePermissions();
  const { validation } = validateDiscountForRole(
    parseDiscount(text),
    currentRole,
    keptDiscount,
    permissionOverrides,
  );
  const { handleAction } = useProcessingGuard({ delay: SAME_PRESS_MS });
  // The field is empty by then, and a second press would take the discount away again. Enter may come
  // later still, and does nothing there.
  const apply = () => handleAction(onApply);
  const canEnter = text.trim() !== '' && validation.isValid;
  return (
    <div className="grid content-start gap-1.5 max-sm:grid-cols-[1fr_auto] max-sm:items-center">
      <Label htmlFor={id}>{label} (%)</Label>
      <div className="flex gap-2">
        <Input
          id={id}
          type="number"
          placeholder="0"
          min={0}
          className="w-24"
          aria-invalid={!validation.isValid || undefined}
          aria-describedby={`${id}-limit`}
          value={text}
          onChange={(event) => onTextChange(event.target.value)}
          onKeyDown={(event) => event.key === 'Enter' && canEnter && apply()}
        />
        <Button variant="outline" disabled={!validation.isValid} onClick={apply}>
          {translator('Global.apply')}
        </Button>
      </div>
      {!validation.isValid && (
        <p id={`${id}-limit`} className="text-destructive text-xs max-sm:col-span-2">
          {translator('Tabs.maxDiscountAllowed')} {validation.maxAllowed}%
        </p>
      )}
    </div>
  );
}
