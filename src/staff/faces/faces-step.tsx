/*
 * Lets somebody look through one person's registered faces, add another and delete old ones.
 * `FacesStep` owns the two changes and the camera switch, and shows progress, camera or list, in
 * that order of precedence. `FaceList` reads the faces itself and reports back through callbacks.
 * A captured picture or a confirmed deletion starts a change, whose outcome appears as a
 * notification.
 */
import { Camera, ScanFace } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useDateFormatter } from '../../i18n/use-date-formatter';
import { BoltLoader } from '../../ui/bolt-loader';
import { Button } from '../../ui/button';
import { CameraView } from '../../ui/camera/camera-view';
import { ConfirmActionButton } from '../../ui/confirm-action-button';
import { notify } from '../../ui/notify';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import type { Person } from '../person';
import { type BiometricAction, getBiometricErrorKey } from './face-failures';
import { useDeleteFace, useEnrollFace, useFaces } from './use-biometrics';

/** The registered faces, and the camera for another one. */
export function FacesStep({ person }: { person: Person }) {
  const translator = useTranslator();
  const [isCameraOpen, setIsCameraOpen] = useState(false);
  const enroll = useEnrollFace(person);
  const remove = useDeleteFace(person);

  // Takes the action first and returns the error handler, because the same failure reads
  // differently for each: a 404 gives the default message of enrolling or of deleting.
  const explain = (action: BiometricAction) => (error: Error) =>
    notify.error(translator('Global.error'), {
      description: translator(getBiometricErrorKey(error, action)),
    });
  const enrollFace = (picture: Blob) =>
    enroll.mutate(picture, {
      // The camera closes on success only. After a failure `isCameraOpen` is still true, so the
      // camera comes back for another try.
      onSuccess: () => {
        setIsCameraOpen(false);
        notify.success(translator('Settings.enrollSuccess'));
      },
      onError: explain('enroll'),
    });
  const deleteFace = (id: string) =>
    remove.mutate(id, {
      onSuccess: () => notify.success(translator('Settings.deleteSuccess')),
      onError: explain('delete'),
    });

  // Checked before the camera, which is therefore unmounted while a picture is on its way: no
  // second capture or deletion can start from here meanwhile. The hooks stay above these early
  // returns, since React needs them in the same order on every render.
  if (enroll.isPending || remove.isPending) {
    return (
      <div className="flex grow flex-col items-center justify-center gap-4">
        <BoltLoader size="lg" />
        {translator(enroll.isPending ? 'Settings.registering' : 'Global.deleting')}
      </div>
    );
  }
  if (isCameraOpen) {
    return (
      <CameraView
        facingMode="user"
        forceWebCamera
        captureLabel={translator('Settings.registerFace')}
        processingLabel={translator('Settings.registering')}
        onCapture={enrollFace}
        onCancel={() => setIsCameraOpen(false)}
      />
    );
  }
  return <FaceList person={person} onDelete={deleteFace} onAdd={() => setIsCameraOpen(true)} />;
}

type FaceListProps = { person: Person; onDelete: (id: string) => void; onAdd: () => void };

function FaceList({ person, onDelete, onAdd }: FaceListProps) {
  const translator = useTranslator();
  const { formatDate } = useDateFormatter();
  const { data: faces, isPending, refetch } = useFaces(person);
  // Nothing is known yet, which must not look like an empty list.
  if (isPending) return <PageLoading />;
  // Tests for missing data and not for an error, so faces read earlier stay visible when a later
  // read fails.
  if (!faces) return <ReadFailure onRetry={refetch} />;
  // Shared by the empty and the filled list, so that adding a face works the same from both.
  const addButton = (
    <Button onClick={onAdd}>
      <Camera />
      {translator('Settings.registerNewFace')}
    </Button>
  );
  if (faces.length === 0) {
    return (
      <StateMessage icon={<ScanFace />} title={translator('Settings.noFacesEnrolled')}>
        {addButton}
      </StateMessage>
    );
  }
  return (
    <>
      <ul className="grid min-h-0 grow content-start gap-2 overflow-y-auto">
        {faces.map(({ id, createdAt }) => (
          <li
            key={id}
            className="flex items-center justify-between gap-3 rounded-md border py-1 pr-1 pl-4 text-sm"
          >
            {translator('Settings.faceEnrolledOn', {
              date: formatDate(createdAt, 'dd/MM/yyyy HH:mm'),
            })}
            <ConfirmActionButton
              size="icon"
              triggerClassName="text-destructive"
              aria-label={translator('Settings.deleteFace')}
              title={translator('Settings.deleteFace')}
              description={translator('Settings.deleteFaceConfirm')}
              actionButtonVariant="destructive"
              buttonLabel={translator('Global.delete')}
              onConfirmAction={() => onDelete(id)}
            />
          </li>
        ))}
      </ul>
      <div className="flex justify-end">{addButton}</div>
    </>
  );
}
