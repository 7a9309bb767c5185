/*
 * Fills the screen after a failure that the page could not recover from by itself. The flag only
 * chooses between the texts for an update and those for an error; the button forces a reload in
 * both cases, without the limit that holds for automatic ones.
 */
import { RefreshCw } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { forceAppReload } from './stale-modules';

export function AppRecoveryScreen({ isStale }: { isStale: boolean }) {
  const translator = useTranslator();
  return (
    <main className="flex min-h-dvh items-center justify-center p-6">
      <div className="flex w-full max-w-sm flex-col items-center gap-4 text-center">
        <h1 className="font-semibold text-xl">
          {translator(isStale ? 'AppRecovery.updateTitle' : 'AppRecovery.errorTitle')}
        </h1>
        <p className="text-muted-foreground text-sm">
          {translator(isStale ? 'AppRecovery.updateDescription' : 'AppRecovery.errorDescription')}
        </p>
        <Button className="w-full sm:w-auto" onClick={forceAppReload}>
          <RefreshCw aria-hidden />
          {translator('AppRecovery.reload')}
        </Button>
      </div>
    </main>
  );
}
