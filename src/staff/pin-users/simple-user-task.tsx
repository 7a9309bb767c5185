import type { SimpleUser } from '../../session/operator';
import { BiometricEnrollmentDialog } from '../faces/biometric-enrollment-dialog';
import { PersonPermissions } from '../permissions/person-permissions';
import { RenameDialog } from './rename-dialog';
import { ResetPinDialog } from './reset-pin-dialog';
import { useUpdateSimpleUserPermissions } from './use-simple-user-changes';

/** What can be done with a PIN user in a dialog of its own. */
export type SimpleUserTask = 'permissions' | 'name' | 'pin' | 'face';

type SimpleUserDialogProps = { task: SimpleUserTask; user: SimpleUser; onClose: () => void };

export function SimpleUserDialog({ task, user, onClose }: SimpleUserDialogProps) {
  if (task === 'name') return <RenameDialog user={user} onClose={onClose} />;
  if (task === 'pin') return <ResetPinDialog userId={user.id} onClose={onClose} />;
  if (task === 'face') {
    return (
      <BiometricEnrollmentDialog
        person={{ kind: 'simple', id: user.id }}
        name={user.username}
        hasAcceptedTerms={user.has_accepted_biometric_terms}
        onClose={onClose}
      />
    );
  }
  return <SimpleUserPermissions user={user} onClose={onClose} />;
}

function SimpleUserPermissions({ user, onClose }: { user: SimpleUser; onClose: () => void }) {
  const { id, username: name, role, permission_overrides: overrides } = user;
  return (
    <PersonPermissions
      person={{ id, name, role, overrides }}
      update={useUpdateSimpleUserPermissions()}
      onClose={onClose}
    />
  );
}
