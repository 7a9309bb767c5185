import { X } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';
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
  useEffect(() => {
    if (!isOpen) return;
    const opener = document.activeElement;
    // Moving the focus makes the browser lay out the page once more.
    const focus = (element: Element | null) =>
      afterPaint(() => element instanceof HTMLElement && element.focus({ preventScroll: true }));
    focus(screen.current);
    return () => focus(opener);
  }, [isOpen]);

  return createPortal(
    <div
      ref={screen}
      role="dialog"
      aria-modal
      aria-label={`${tab?.customerName} ${translator('Tabs.tabDetails')}`}
      tabIndex={-1}
      // Laid out all the same, which takes longer than to paint it.
      className={cn(
        'fixed inset-0 z-50 flex bg-scrim outline-none contain-strict md:p-3',
        !isOpen && 'invisible',
      )}
    >
      <div className="relative flex min-w-0 grow flex-col overflow-hidden bg-card md:rounded-xl md:border">
        {children}
        <Button
          variant="outline"
          size="icon"
          aria-label="Close"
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
