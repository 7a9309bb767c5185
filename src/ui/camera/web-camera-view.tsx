import { ImageUp } from 'lucide-react';
import { type ChangeEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Alert, AlertDescription, AlertTitle } from '../alert';
import { Button } from '../button';
import { notify } from '../notify';
import { Spinner } from '../spinner';
import { CameraButtons } from './camera-buttons';
import type { CameraViewProps } from './camera-view-props';
import { captureVideoFrame, fitCaptureToMaxSize } from './capture-picture';
import { type CameraErrorKind, useCameraStream } from './use-camera-stream';

const ERROR_TEXTS = {
  denied: 'Tabs.permissionDeniedMessage',
  generic: 'Tabs.cameraError',
} as const satisfies Record<Exclude<CameraErrorKind, 'notfound'>, string>;

/** A live preview in the page. */
export function WebCameraView({
  onCapture,
  onUnavailable,
  isProcessing = false,
  facingMode = 'environment',
  allowUpload = false,
  ...buttons
}: CameraViewProps) {
  const translator = useTranslator();
  const { stream, errorKind, restart } = useCameraStream(facingMode);
  const reportUnavailable = useEffectEvent(() => onUnavailable?.());
  useEffect(() => {
    if (errorKind) reportUnavailable();
  }, [errorKind]);
  const video = useRef<HTMLVideoElement>(null);
  // A stream arrives a moment before its first picture.
  const [readyStream, setReadyStream] = useState<MediaStream | null>(null);
  const isReady = stream !== null && readyStream === stream;
  const fileChooser = useRef<HTMLInputElement>(null);

  const complain = (text: 'cameraError' | 'uploadError' | 'invalidImageFile') =>
    notify.error(translator('Global.error'), {
      description: translator(`Tabs.${text}`),
    });

  const capture = async () => {
    try {
      if (video.current) onCapture(await captureVideoFrame(video.current));
    } catch (error) {
      console.error('Error capturing photo:', error);
      complain('cameraError');
    }
  };

  const takeFile = async ({ target }: ChangeEvent<HTMLInputElement>) => {
    const [file] = target.files ?? [];
    // So that choosing the same file again is heard again.
    target.value = '';
    if (!file) return;
    if (!file.type.startsWith('image/')) {
      complain('invalidImageFile');
      return;
    }
    onCapture(await fitCaptureToMaxSize(file));
  };
  const upload = allowUpload ? () => fileChooser.current?.click() : undefined;

  return (
    <div className="flex min-h-0 grow flex-col gap-4">
      {errorKind ? (
        <>
          <CameraHelp errorKind={errorKind} canUpload={allowUpload} />
          <div className="flex flex-col gap-2 sm:flex-row sm:justify-end">
            {upload && (
              <Button variant="outline" disabled={isProcessing} onClick={upload}>
                <ImageUp />
                {translator('Tabs.uploadPhoto')}
              </Button>
            )}
            <Button onClick={restart}>{translator('Tabs.tryAgain')}</Button>
          </div>
        </>
      ) : (
        <>
          <Preview
            ref={video}
            stream={stream}
            isReady={isReady}
            onReady={() => setReadyStream(stream)}
            isPaused={isProcessing}
          />
          <CameraButtons
            {...buttons}
            isProcessing={isProcessing}
            isReady={isReady}
            onCapture={capture}
            onUpload={upload}
          />
        </>
      )}
      {allowUpload && (
        <input
          ref={fileChooser}
          type="file"
          accept="image/*"
          className="hidden"
          aria-label={translator('Tabs.uploadPhoto')}
          onChange={takeFile}
        />
      )}
    </div>
  );
}

type PreviewProps = {
  ref: React.RefObject<HTMLVideoElement | null>;
  stream: MediaStream | null;
  isReady: boolean;
  onReady: () => void;
  isPaused: boolean;
};

function Preview({ ref, stream, isReady, onReady, isPaused }: PreviewProps) {
  const translator = useTranslator();

  useEffect(() => {
    const video = ref.current;
    if (!video) return;
    if (video.srcObject !== stream) video.srcObject = stream;
    if (isPaused) video.pause();
    else if (stream) {
      video.play().catch((error) => {
        // A newer picture took over.
        if (error.name !== 'AbortError') console.error('Error playing video:', error);
      });
    }
  }, [ref, stream, isPaused]);

  return (
    <div className="relative mx-auto aspect-3/4 min-h-0 w-full max-w-sm shrink overflow-hidden rounded-lg bg-black">
      <video
        ref={ref}
        muted
        playsInline
        // A low window makes the frame wider than the picture that is taken.
        className="mx-auto aspect-3/4 h-full object-cover"
        onLoadedMetadata={onReady}
      />
      {!isReady && (
        <div className="absolute inset-0 flex flex-col items-center justify-center gap-2 text-white">
          <Spinner />
          {translator('Global.loading')}
        </div>
      )}
    </div>
  );
}

function CameraHelp({ errorKind, canUpload }: { errorKind: CameraErrorKind; canUpload: boolean }) {
  const translator = useTranslator();
  if (errorKind === 'notfound') {
    // No permission brings a camera that isn't there.
    return (
      <Alert variant="destructive">
        <AlertDescription>
          {translator(canUpload ? 'Tabs.cameraNotFoundMessage' : 'Tabs.noCamera')}
        </AlertDescription>
      </Alert>
    );
  }
  return (
    <div className="grid grow content-start gap-4">
      <Alert variant="destructive">
        <AlertTitle>{translator('Tabs.cameraAccessDenied')}</AlertTitle>
        <AlertDescription>{translator(ERROR_TEXTS[errorKind])}</AlertDescription>
      </Alert>
      <div className="rounded-lg bg-muted p-4 text-sm">
        <p className="font-medium">{translator('Tabs.enableCameraInstructions')}</p>
        <ol className="mt-2 list-inside list-decimal space-y-1 text-muted-foreground">
          <li>{translator('Tabs.cameraStep1')}</li>
          <li>{translator('Tabs.cameraStep2')}</li>
          <li>{translator('Tabs.cameraStep3')}</li>
        </ol>
      </div>
    </div>
  );
}
