/*
 * Centres a loader and a translated line in the free space of a flex column, and keeps no state.
 */
import { useTranslator } from '../i18n/language-context';
import { BoltLoader } from '../ui/bolt-loader';

export function PageLoading() {
  const translator = useTranslator();
  return (
    <div className="flex grow flex-col items-center justify-center gap-4">
      <BoltLoader size="lg" />
      <p className="text-muted-foreground">{translator('Global.loading')}</p>
    </div>
  );
}
