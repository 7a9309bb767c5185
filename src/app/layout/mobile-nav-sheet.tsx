/*
 * The office menu for phones: a round button at the bottom right that opens a sheet with the
 * links. The grouped menu is first flattened into rows by toMobileNavItems, then drawn in order as
 * headings and links. Whether the sheet is open belongs to the caller, so that it can be opened
 * from outside too; pressing a link asks the caller to close it.
 */
import { Menu } from 'lucide-react';
import { Link } from 'react-router';
import type { TranslationKey, Translator } from '../../i18n/translate';
import { cn } from '../../ui/cn';
import { Sheet, SheetContent, SheetTitle, SheetTrigger } from '../../ui/sheet';
import type { OfficeMenuGroup, OfficeNavLink } from './office-menu';
import { REGISTER_LINK } from './sidebar';
import { useIsScrollingDown } from './use-is-scrolling-down';

/** One row of the phone's menu. */
type MobileNavItem =
  ({ kind: 'link' } & OfficeNavLink) | { kind: 'heading'; label: TranslationKey };

/**
 * The register comes first, then each group with its heading, if it has one. A labelled group of
 * two links and an unlabelled one of three give 1 + 3 + 3 = 7 rows. Labels of headings and paths
 * of links serve as React keys below, so they must not repeat.
 */
export const toMobileNavItems = (menu: OfficeMenuGroup[]): MobileNavItem[] => [
  { kind: 'link', ...REGISTER_LINK },
  ...menu.flatMap(({ label, links }): MobileNavItem[] => [
    ...(label ? [{ kind: 'heading' as const, label }] : []),
    ...links.map((link) => ({ kind: 'link' as const, ...link })),
  ]),
];

type MobileNavSheetProps = {
  items: MobileNavItem[];
  isActive: (path: string) => boolean;
  translator: Translator;
  open: boolean;
  onOpenChange: (open: boolean) => void;
};

export function MobileNavSheet({
  items,
  isActive,
  translator,
  open,
  onOpenChange,
}: MobileNavSheetProps) {
  // Moves the button and the fade behind it down together by 96 pixels at the usual font size. The
  // button needs 80 to be gone, 64 for itself and 16 for its margin. Keyboard focus brings it
  // back, so it is never focused out of sight.
  const isScrollingDown = useIsScrollingDown();
  return (
    <Sheet open={open} onOpenChange={onOpenChange}>
      {/* Beneath the button nothing is read: half an amount looks like another one. */}
      <div
        aria-hidden
        className={cn(
          'fixed inset-x-0 bottom-0 z-30 h-24 bg-linear-to-t from-80% from-background to-transparent transition-transform duration-200',
          isScrollingDown && 'translate-y-24',
        )}
      />
      <SheetTrigger
        data-tour="office-mobile-menu"
        aria-label={translator('Navigation.openMenu')}
        // On the way down it would cover the amounts at the right edge.
        className={cn(
          'fixed right-4 bottom-4 z-40 grid size-16 place-items-center rounded-full bg-primary text-primary-foreground shadow-lg transition-transform duration-200 focus-visible:translate-y-0',
          isScrollingDown && 'translate-y-24',
        )}
      >
        <Menu aria-hidden className="size-6" />
      </SheetTrigger>
      <SheetContent
        side="bottom"
        aria-describedby={undefined}
        // The tour speaks of the menu from beside it; pressing there must not take the menu away.
        onInteractOutside={(event) => {
          // The press may land on anything inside the tour's popover, so its ancestors are
          // searched as well. Other presses outside close the sheet as usual.
          const { target } = event;
          if (target instanceof Element && target.closest('.driver-popover'))
            event.preventDefault();
        }}
        className="max-h-[85dvh] rounded-t-2xl p-3 pt-4"
      >
        <SheetTitle className="sr-only">{translator('Navigation.menu')}</SheetTitle>
        <nav
          data-tour="office-mobile-sheet"
          aria-label={translator('Navigation.menu')}
          className="flex flex-col gap-0.5"
        >
          {items.map((item) =>
            item.kind === 'heading' ? (
              <p key={item.label} className="px-3 pt-3 pb-1 text-muted-foreground text-xs">
                {translator(item.label)}
              </p>
            ) : (
              <Link
                key={item.path}
                to={item.path}
                onClick={() => onOpenChange(false)}
                aria-current={isActive(item.path) ? 'page' : undefined}
                className={cn(
                  'flex h-12 items-center gap-3 rounded-md px-3 text-base',
                  isActive(item.path) && 'bg-primary/12 font-medium text-primary',
                )}
              >
                <item.icon aria-hidden className="size-5" />
                {translator(item.label)}
              </Link>
            ),
          )}
        </nav>
      </SheetContent>
    </Sheet>
  );
}
