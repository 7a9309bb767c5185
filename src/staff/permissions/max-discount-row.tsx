/*
 * Shows the highest discount a person may give as a number field, with a note on where the value
 * comes from. It keeps no state: the value is the draft's own or else the role's default, and
 * typing hands a whole new draft to onChange.
 */
import { useTranslator } from '../../i18n/language-context';
import { getRoleDefaultMaxDiscount, type PermissionOverrides } from '../../session/permissions';
import { Input } from '../../ui/input';
import { SettingRow } from '../../ui/setting-row';
import { withMaxDiscount } from './override-changes';
import { OverrideNote } from './override-note';

type MaxDiscountRowProps = {
  role: string;
  roleLabel: string;
  draft: PermissionOverrides;
  onChange: (overrides: PermissionOverrides) => void;
  editorMaxDiscount: number;
  disabled: boolean;
};

export function MaxDiscountRow({
  role,
  roleLabel,
  draft,
  onChange,
  editorMaxDiscount,
  disabled,
}: MaxDiscountRowProps) {
  const translator = useTranslator();
  const roleDefault = getRoleDefaultMaxDiscount(role) ?? 0;
  // Zero is a valid exception, so only a missing value falls back to the role: with a default of
  // 30, a draft of 0 shows 0.
  const percent = draft.maxDiscount ?? roleDefault;
  // An editor limited to 20 cannot touch a person who has 50; otherwise the first keystroke would
  // cut the 50 down to at most 20. The field's max then becomes 50, so the shown value stays in
  // range.
  const isLocked = percent > editorMaxDiscount;
  const isException = draft.maxDiscount !== undefined;

  // The lock is checked first, because it explains why the field is disabled even when the value
  // is an exception.
  const note = () => {
    if (isLocked) {
      return translator('Permissions.maxDiscountAboveEditor', {
        percent: String(editorMaxDiscount),
      });
    }
    if (isException) return translator('Permissions.maxDiscountSet', { percent: String(percent) });
    return translator('Permissions.maxDiscountRoleDefault', {
      role: roleLabel,
      percent: String(roleDefault),
    });
  };
  return (
    <SettingRow
      id="permission-max-discount"
      label={translator('Permissions.maxDiscount')}
      note={
        <OverrideNote
          description={translator('Permissions.maxDiscountDesc')}
          isException={isException && !isLocked}
        >
          {note()}
        </OverrideNote>
      }
    >
      <Input
        id="permission-max-discount"
        type="number"
        integer
        className="w-20 text-right"
        min={0}
        max={isLocked ? percent : Math.min(100, editorMaxDiscount)}
        value={percent}
        disabled={disabled || isLocked}
        onValueChange={(typed) => onChange(withMaxDiscount(draft, role, typed, editorMaxDiscount))}
      />
      %
    </SettingRow>
  );
}
