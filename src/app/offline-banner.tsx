import { WifiOff } from 'lucide-react';
import { useTranslator } from '../i18n/language-context';
import { useBackendReachable } from '../platform/reachability';

/** In the page flow: it pushes the screens down instead of covering their buttons. */
export function OfflineBanner() {
  const translator = useTranslator();
  if (useBackendReachable()) return null;
  return (
    <output
      aria-live="polite"
      className="flex w-full items-center justify-center gap-2 bg-amber-500 px-4 py-2 text-center font-medium text-amber-950 text-xs sm:text-sm"
    >
      <WifiOff aria-hidden className="size-4 shrink-0" />
      {translator('Offline.bannerMessage')}
    </output>
  );
}
