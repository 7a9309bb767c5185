import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { App } from './app/app';
import { initCrashReporter } from './app/crash-reporter';
import { fetchFirstScreen } from './app/fetch-first-screen';
import { resumeOfflineWrites } from './app/offline-writes';
import { installStaleChunkRecovery } from './app/recovery/stale-modules';
import { initMobileLiveUpdates } from './app/updates/mobile-updates';
import { restoreCacheOnce } from './data/pos-query-cache-provider';
import { currentLanguage, loadFirstTexts } from './i18n/languages';
import { followUnsentWrites } from './outbox/unsent-writes';
import { dropUnaskedTokens } from './platform/link-tokens';
import './platform/old-tablets';
import { startSession } from './session/restore-session';

const root = document.getElementById('root');
if (!root) throw new Error('The page has no place for the program');

dropUnaskedTokens();
fetchFirstScreen();
void startSession();
// At hand before the first amount: the browser would search the device for another font with the sign.
document.fonts.load('1em "Inter Variable"', '₡').catch((error) => {
  console.warn('The font could not be fetched ahead:', error);
});
void loadFirstTexts(currentLanguage());
void restoreCacheOnce(resumeOfflineWrites);
followUnsentWrites();
void initCrashReporter();
void initMobileLiveUpdates();
installStaleChunkRecovery();
createRoot(root).render(
  <StrictMode>
    <App />
  </StrictMode>,
);
