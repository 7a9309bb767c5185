import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { AppRole, PermissionOverrides } from '../../session/permissions';
import { countPermissionOverrides } from '../../session/permissions';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Select, SelectContent, SelectItem, SelectTrigger, SelectValue } from '../../ui/select';
import { roleLabelKey } from './roles';

type RoleSelectProps<Role extends AppRole> = {
  /** Of the control, for those who don't see it. */
  label: string;
  /** Whose role it is. */
  name: string;
  /** The stored one: it stays until the changed list arrives. */
  role: Role;
  roles: readonly Role[];
  overrides: PermissionOverrides;
  isSaving: boolean;
  onChange: (role: Role) => void;
};

/** Chooses a person's role. Exceptions end with the old one, so it asks whether to give them up. */
export function RoleSelect<Role extends AppRole>({
  label,
  name,
  role,
  roles,
  overrides,
  isSaving,
  onChange,
}: RoleSelectProps<Role>) {
  const translator = useTranslator();
  const [wanted, setWanted] = useState<Role | null>(null);

  const choose = (chosen: Role) => {
    if (chosen === role) return;
    if (countPermissionOverrides(overrides) > 0) setWanted(chosen);
    else onChange(chosen);
  };
  return (
    <>
      <Select value={role} onValueChange={choose} disabled={isSaving}>
        <SelectTrigger aria-label={label} className="w-32">
          <SelectValue />
        </SelectTrigger>
        <SelectContent>
          {roles.map((option) => (
            <SelectItem key={option} value={option}>
              {translator(roleLabelKey(option))}
            </SelectItem>
          ))}
        </SelectContent>
      </Select>
      <ConfirmDialog
        open={wanted !== null}
        onOpenChange={() => setWanted(null)}
        title={translator('Permissions.roleChangeTitle')}
        description={translator('Permissions.roleChangeDescription', {
          name,
          role: translator(roleLabelKey(wanted ?? role)),
        })}
        confirmLabel={translator('Permissions.roleChangeConfirm')}
        cancelLabel={translator('Global.cancel')}
        isConfirming={isSaving}
        onConfirm={() => {
          setWanted(null);
          if (wanted) onChange(wanted);
        }}
      />
    </>
  );
}
