/** Every part of the kit in every state, to look at. Opened from the development server only. */
import { StrictMode, Suspense } from 'react';
import { createRoot } from 'react-dom/client';
import { LanguageProvider, useLanguage } from '../../i18n/language-context';
import { currentLanguage, loadLanguage } from '../../i18n/languages';
import { NotificationToaster } from '../notification-toaster';
import { SegmentedControl } from '../segmented-control';
import { type Theme, ThemeProvider, useTheme } from '../theme';
import { TooltipProvider } from '../tooltip';
import { ButtonSection, ColourSection } from './buttons';
import { ChartSection } from './charts';
import { ChoiceSection } from './choices';
import { DateSection } from './dates';
import { DisplaySection } from './display';
import { FieldSection, FormSection } from './fields';
import { GridSection, TableSection } from './lists';
import { OfficeSection } from './office';
import { MessageSection, OverlaySection } from './overlays';

/**
 * Lays out the sections under a header with two switches, one for the language and one for the
 * theme. Both values live in the surrounding providers and not here, so a change reaches the
 * sections through context.
 */
function Gallery() {
  // The theme switch ignores an empty value and casts the rest to Theme unchecked, so the values
  // of its items must be spelled as that type spells them.
  const { theme, setTheme } = useTheme();
  const { userLanguage, setUserLanguage } = useLanguage();
  return (
    <main className="mx-auto max-w-6xl p-4">
      <header className="mb-4 flex flex-wrap items-center justify-between gap-3">
        <h1 className="font-semibold text-xl">The kit</h1>
        <div className="flex flex-wrap gap-3">
          <SegmentedControl.Root
            aria-label="Language"
            value={userLanguage}
            onValueChange={(code) => {
              // The control reports a plain string. The comparison narrows it to the two known
              // codes and drops anything else, an empty value included; a third language needs its
              // code here as well as an item.
              if (code === 'en' || code === 'es') setUserLanguage(code);
            }}
          >
            <SegmentedControl.Item value="es">Español</SegmentedControl.Item>
            <SegmentedControl.Item value="en">English</SegmentedControl.Item>
          </SegmentedControl.Root>
          <SegmentedControl.Root
            aria-label="Theme"
            value={theme}
            onValueChange={(next) => next && setTheme(next as Theme)}
          >
            <SegmentedControl.Item value="light">Light</SegmentedControl.Item>
            <SegmentedControl.Item value="dark">Dark</SegmentedControl.Item>
            <SegmentedControl.Item value="system">System</SegmentedControl.Item>
          </SegmentedControl.Root>
        </div>
      </header>
      <div className="grid gap-4 md:grid-cols-2">
        <ColourSection />
        <ButtonSection />
        <FieldSection />
        <ChoiceSection />
        <FormSection />
        <DateSection />
        <OverlaySection />
        <MessageSection />
        <DisplaySection />
        <ChartSection />
        <TableSection />
      </div>
      <OfficeSection />
      <GridSection />
    </main>
  );
}

const root = document.getElementById('root');
// Stops with a readable message when the page has no element with this id, and narrows the type
// for createRoot, which does not take null.
if (!root) throw new Error('The gallery has no place to be drawn in');
// Nothing is drawn until this promise settles, so the texts of the current language are asked for
// before the first render. If it rejects, the module ends here and the page stays empty.
await loadLanguage(currentLanguage());
// The toaster stands beside the gallery inside the same providers, so both see the same language
// and theme. Suspense has no fallback: while something below it suspends, nothing is shown in its
// place.
createRoot(root).render(
  <StrictMode>
    <Suspense>
      <LanguageProvider>
        <ThemeProvider>
          <TooltipProvider>
            <Gallery />
            <NotificationToaster />
          </TooltipProvider>
        </ThemeProvider>
      </LanguageProvider>
    </Suspense>
  </StrictMode>,
);
