import { isNativeAndroid } from '../../platform/environment';
import { applyPendingMobileUpdate, useMobileUpdateStore } from './mobile-updates';
import { UpdateDialog } from './update-dialog';

export function MobileUpdatePrompt() {
  const { isOpen, pendingVersion, dismiss } = useMobileUpdateStore();
  if (!isNativeAndroid()) return null;
  return (
    <UpdateDialog
      open={isOpen}
      version={pendingVersion}
      onLater={dismiss}
      onUpdate={applyPendingMobileUpdate}
    />
  );
}
