import { X } from 'lucide-react';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { useTranslator } from '../../i18n/language-context';
import { afterPaint } from '../../platform/after-paint';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { useTapShield } from '../../ui/tap-shield';
import { usePageHidden } from '../../ui/use-page-hidden';
import { useSelectedTab } from '../workspace/selected-tab';
import { useTabsUIStore } from '../workspace/tabs-ui-store';

/**
 * The tab of a table, over the floor plan. It is drawn out of sight while the finger is still on the
 * table, and then only has to be uncovered; a dialog of the kit would first restyle the whole page.
 */
export function TableTabDialog({ children }: { children: ReactNode }) {
  const translator = useTranslator();
  const tab = useSelectedTab();
  const isOpen = useTabsUIStore((state) => state.isTableModalOpen);
  const setIsOpen = useTabsUIStore((state) => state.setIsTableModalOpen);
  const screen = useRef<HTMLDivElement>(null);
  useTapShield(isOpen);
  usePageHidden(isOpen);
  useLayoutEffect(() => {
    const dialog = screen.current;
    if (!isOpen || !dialog) return;
    const opener = document.activeElement;
    let isStillOpen = true;
    // Both restyle the whole tab, or lay it out once more. Until then the tap shield is before it.
    afterPaint(() => {
      if (!isStillOpen) return;
      dialog.inert = false;
      dialog.focus({ preventScroll: true });
    });
    return () => {
      isStillOpen = false;
      dialog.inert = true;
      afterPaint(() => opener instanceof HTMLElement && opener.focus({ preventScroll: true }));
    };
  }, [isOpen]);

  return createPortal(
    <div
      ref={screen}
      role="dialog"
      aria-modal
      aria-label={`${tab?.customerName} ${translator('Tabs.tabDetails')}`}
      aria-hidden={!isOpen}
      // Until it is open: see above.
      inert
      tabIndex={-1}
      // Painted all the same. `invisible` would be inherited, and every element restyled to show it.
      className={cn(
        'fixed inset-0 top-banner z-50 flex bg-scrim outline-none contain-strict will-change-[opacity] md:p-3',
        !isOpen && 'opacity-0',
      )}
    >
      <div className="relative flex min-w-0 grow flex-col overflow-hidden bg-card md:rounded-xl md:border">
        {children}
        <Button
          variant="outline"
          size="icon"
          aria-label={translator('Global.close')}
          className="absolute top-3 right-3 text-muted-foreground"
          onClick={() => setIsOpen(false)}
        >
          <X />
        </Button>
      </div>
    </div>,
    document.body,
  );
}
