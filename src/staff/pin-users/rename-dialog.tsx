import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import { isDuplicate } from '../../platform/failures';
import type { SimpleUser } from '../../session/operator';
import { LONGEST_USERNAME } from '../../session/simple-users-service';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { notify } from '../../ui/notify';
import { OneFieldDialog } from './one-field-dialog';
import { useRenameSimpleUser } from './use-simple-user-changes';

export function RenameDialog({ user, onClose }: { user: SimpleUser; onClose: () => void }) {
  const translator = useTranslator();
  const [name, setName] = useState(user.username);
  const { mutate: rename, isPending } = useRenameSimpleUser();
  const username = name.trim();

  const save = () =>
    rename(
      { id: user.id, username },
      {
        onSuccess: () => {
          onClose();
          notify.success(translator('SimpleUsers.nameUpdated'));
        },
        onError: (error) =>
          isDuplicate(error)
            ? notify.error(translator('SimpleUsers.usernameTaken'))
            : notify.error(translator('SimpleUsers.changeNameError'), {
                description: describeFailure(error, translator),
              }),
      },
    );
  return (
    <OneFieldDialog
      title={translator('SimpleUsers.changeNameTitle')}
      saveLabel={translator('SimpleUsers.saveName')}
      canSave={!isPending && username.length >= 2 && username !== user.username}
      onSave={save}
      onClose={onClose}
    >
      <Field id="new-username" label={translator('SimpleUsers.newUsername')}>
        <Input
          id="new-username"
          autoComplete="off"
          maxLength={LONGEST_USERNAME}
          value={name}
          onChange={({ target }) => setName(target.value)}
        />
      </Field>
    </OneFieldDialog>
  );
}
