import { useTranslator } from '../../../i18n/language-context';
import { BoltLoader } from '../../../ui/bolt-loader';
import { Button } from '../../../ui/button';
import { CameraView } from '../../../ui/camera/camera-view';
import type { Account } from '../../fast-switch/account';
import { credentialKey } from './credential-key';
import type { AttendanceClock } from './use-attendance-clock';

type FaceStepProps = {
  clock: AttendanceClock;
  kind: Account['kind'];
  isOffline: boolean;
  onClose: () => void;
};

export function FaceStep({ clock, kind, isOffline, onClose }: FaceStepProps) {
  const translator = useTranslator();
  if (clock.isBusy) {
    return (
      <div className="flex grow flex-col items-center justify-center gap-4">
        <BoltLoader size="lg" />
        {translator('Attendance.verifying')}
      </div>
    );
  }
  const processingLabel = () => {
    if (isOffline) return translator('Attendance.offlineShort');
    return translator(clock.isLoading ? 'Global.loading' : 'Attendance.verifying');
  };
  return (
    <>
      {clock.fallback && (
        <Button variant="outline" className="self-center" onClick={() => clock.changeMode(true)}>
          {translator('Attendance.useCredential', {
            credential: translator(credentialKey(kind)),
          })}
        </Button>
      )}
      <CameraView
        facingMode="user"
        forceWebCamera
        captureLabel={translator('Attendance.markButton')}
        processingLabel={processingLabel()}
        isProcessing={clock.isLocked || isOffline}
        onCapture={clock.tryFace}
        onCancel={onClose}
        onUnavailable={clock.dropFace}
      />
    </>
  );
}
