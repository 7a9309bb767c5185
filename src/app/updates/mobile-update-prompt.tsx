import { isNativeAndroid } from '../../platform/environment';
import { useQuietMoment } from '../../ui/is-somebody-busy';
import { applyPendingMobileUpdate, useMobileUpdateStore } from './mobile-updates';
import { UpdateDialog } from './update-dialog';

export function MobileUpdatePrompt() {
  const { isOpen, pendingVersion, dismiss } = useMobileUpdateStore();
  const isInSight = useQuietMoment(isOpen);
  if (!isNativeAndroid()) return null;
  return (
    <UpdateDialog
      open={isInSight}
      version={pendingVersion}
      onLater={dismiss}
      onUpdate={applyPendingMobileUpdate}
    />
  );
}
