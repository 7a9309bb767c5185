/*
 * Asks for confirmation before a saved account is removed, showing its organization and email so
 * that similar accounts can be told apart. It removes nothing itself and leaves that to its
 * caller.
 */
import { useTranslator } from '../../i18n/language-context';
import type { SavedAccount } from '../../session/saved-accounts';
import { ConfirmDialog } from '../../ui/confirm-dialog';

type RemoveAccountDialogProps = {
  account: SavedAccount;
  /**
   * The dialog is open as long as it is mounted, so the caller must unmount it here.
   */
  onClose: () => void;
  onRemove: () => void;
};

/** The device forgets the account; nothing else changes. */
export function RemoveAccountDialog({ account, onClose, onRemove }: RemoveAccountDialogProps) {
  const translator = useTranslator();
  return (
    <ConfirmDialog
      open
      onOpenChange={onClose}
      title={translator('AccountSwitcher.removeAccount')}
      description={
        <>
          {translator('AccountSwitcher.removeConfirm')}
          <span className="mt-2 block font-medium text-foreground">
            {account.orgName} ({account.email})
          </span>
        </>
      }
      confirmLabel={translator('AccountSwitcher.remove')}
      cancelLabel={translator('Global.cancel')}
      confirmVariant="destructive"
      onConfirm={onRemove}
    />
  );
}
