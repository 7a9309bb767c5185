/*
 * A card at the bottom of the screen that offers to install the program. When it may appear is
 * decided by useInstallPrompt; here the current path has a say too, hiding the card at the
 * workplaces and lifting it on staff pages on small screens. The cross and the "later" button do
 * the same thing.
 */
import { Download, X } from 'lucide-react';
import { useLocation } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { staffPages } from '../pages';
import { useInstallPrompt } from './use-install-prompt';

/** Where the staff is at work, every corner of the screen has its button. */
const WORKPLACES = ['/tabs', '/kitchen', '/fast-switch'];

/** Offers to put the program on the device's home screen. */
export function PwaInstallPrompt() {
  const translator = useTranslator();
  const { isOffered, install, dismiss } = useInstallPrompt();
  const { pathname } = useLocation();
  // The hook above runs even where the card is hidden, so an offer made in the kitchen is kept and
  // can show once the person moves to another page. Paths are compared whole: anything longer than
  // '/tabs' would not count as a workplace.
  if (!isOffered || WORKPLACES.includes(pathname)) return null;
  return (
    <section
      className={cn(
        'fixed inset-x-4 bottom-4 z-50 grid gap-3 rounded-xl border border-primary/25 bg-card/95 p-4 shadow-lg backdrop-blur-sm md:left-auto md:w-80',
        // Above the button of the phone's menu.
        pathname in staffPages && 'max-md:bottom-24',
      )}
    >
      <header className="flex items-center gap-2">
        <Download aria-hidden className="size-5 text-primary" />
        <h2 className="grow font-semibold">{translator('PWAInstallPrompt.installMokara')}</h2>
        <Button
          variant="ghost"
          size="icon"
          className="-m-2"
          aria-label={translator('Global.close')}
          onClick={dismiss}
        >
          <X />
        </Button>
      </header>
      <p className="text-muted-foreground text-sm">
        {translator('PWAInstallPrompt.installMokaraDesc')}
      </p>
      <div className="flex gap-2">
        <Button className="grow" onClick={install}>
          <Download />
          {translator('PWAInstallPrompt.installApp')}
        </Button>
        <Button variant="outline" onClick={dismiss}>
          {translator('PWAInstallPrompt.later')}
        </Button>
      </div>
    </section>
  );
}
