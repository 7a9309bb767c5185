import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { sinpePhotosService } from '../../tabs/payments/sinpe-photos-service';
import { CameraView } from '../../ui/camera/camera-view';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
} from '../../ui/dialog';
import { notify } from '../../ui/notify';

type SinpePhotoDialogProps = {
  tabId: string;
  onPhotoCapture: (path: string) => void;
  onClose: () => void;
};

export function SinpePhotoDialog({ tabId, onPhotoCapture, onClose }: SinpePhotoDialogProps) {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id;
  const [isUploading, setIsUploading] = useState(false);

  const upload = async (photo: Blob) => {
    setIsUploading(true);
    try {
      if (!organizationId) throw new Error('No organization selected');
      onPhotoCapture(await sinpePhotosService.uploadSinpePhoto(photo, organizationId, tabId));
      notify.success(translator('Global.success'), {
        description: translator('Tabs.photoUploaded'),
      });
      onClose();
    } catch (error) {
      console.error('Error uploading photo:', error);
      notify.error(translator('Global.error'), {
        description: translator('Tabs.uploadError'),
      });
      setIsUploading(false);
    }
  };

  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent className="flex max-h-[calc(100dvh-2rem)] max-w-2xl flex-col">
        <DialogHeader>
          <DialogTitle>{translator('Tabs.takePicture')}</DialogTitle>
          <DialogDescription>{translator('Tabs.sinpePhotoPreview')}</DialogDescription>
        </DialogHeader>
        <CameraView allowUpload isProcessing={isUploading} onCapture={upload} onCancel={onClose} />
      </DialogContent>
    </Dialog>
  );
}
