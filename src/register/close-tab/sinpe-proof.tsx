import { Camera } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { lazyPart } from '../../ui/lazy-page';

const SinpePhotoDialog = lazyPart('SinpePhotoDialog', () => import('./sinpe-photo-dialog'));

type SinpeProofProps = {
  tabId: string;
  photoPath: string | undefined;
  onPhoto: (path: string) => void;
};

/** A photo of the guest's transfer, for whoever wants one. */
export function SinpeProof({ tabId, photoPath, onPhoto }: SinpeProofProps) {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <div className="flex items-center gap-3 py-2">
      {photoPath && (
        <p className="min-w-0 grow text-sm">
          {translator('Tabs.sinpePhotoPreview')}
          <span className="block text-success">{translator('Tabs.photoCaptured')}</span>
        </p>
      )}
      <Button
        variant="outline"
        className={photoPath ? undefined : 'w-full'}
        onClick={() => setIsOpen(true)}
      >
        <Camera />
        {translator(photoPath ? 'Tabs.retakePhoto' : 'Tabs.takePicture')}
      </Button>
      {isOpen && (
        <SinpePhotoDialog tabId={tabId} onPhotoCapture={onPhoto} onClose={() => setIsOpen(false)} />
      )}
    </div>
  );
}
