/*
 * Connects the permission editor to the mutation that stores its result. The caller supplies that
 * mutation, so this component does not depend on where a person's overrides are kept. The rights
 * of whoever is signed in set the bounds for what can be granted.
 */
import type { UseMutationResult } from '@tanstack/react-query';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { AppRole, PermissionOverrides } from '../../session/permissions';
import { usePermissions } from '../../session/use-permissions';
import { notify } from '../../ui/notify';
import { roleLabelKey } from '../roles/roles';
import type { OverridesChange } from './overrides-service';
import { PermissionOverrideEditor } from './permission-override-editor';

type PersonPermissionsProps<Role extends AppRole> = {
  person: { id: string; name: string; role: Role; overrides: PermissionOverrides };
  update: UseMutationResult<unknown, Error, OverridesChange & { role: Role }>;
  onClose: () => void;
};

/** Edits and stores what one person may do, within what the editor may do. */
export function PersonPermissions<Role extends AppRole>({
  person: { id, name, role, overrides },
  update,
  onClose,
}: PersonPermissionsProps<Role>) {
  const translator = useTranslator();
  // A missing maxDiscount is passed on below as 100, which leaves the whole range open.
  const { can, maxDiscount } = usePermissions();

  // The opened set travels with the change, as withStoredOverrides needs it to lay only the
  // differences over what is stored by now.
  const save = (changed: PermissionOverrides, opened: PermissionOverrides) =>
    update.mutate(
      { id, role, overrides: changed, opened },
      {
        // The editor closes only here. After a failure it stays open with its draft, and saving
        // can be tried again.
        onSuccess: () => {
          onClose();
          notify.success(translator('Permissions.saved'), {
            description: translator('Permissions.savedDescription', { name }),
          });
        },
        onError: (error) =>
          notify.error(translator('Permissions.saveError'), {
            description: describeFailure(error, translator),
          }),
      },
    );
  return (
    <PermissionOverrideEditor
      userName={name}
      role={role}
      roleLabel={translator(roleLabelKey(role))}
      overrides={overrides}
      onSave={save}
      onClose={onClose}
      isSaving={update.isPending}
      editorCan={can}
      editorMaxDiscount={maxDiscount ?? 100}
    />
  );
}
