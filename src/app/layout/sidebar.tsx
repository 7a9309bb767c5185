/*
 * Lays out the office menu as a column: the register and the groups scroll in the upper part,
 * while the settings and the collapse button stay in reach below. It holds no state of its own;
 * the menu, the path and the collapsed flag come from the parent, and a click on the button only
 * calls back.
 */
import { PanelLeftClose, PanelLeftOpen, Store } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { cn } from '../../ui/cn';
import { type OfficeMenuGroup, type OfficeNavLink, splitOffSettings } from './office-menu';
import { SidebarNavLink, sidebarRow } from './sidebar-nav-link';

/**
 * Stands outside the office menu, so no role filter applies to it and every operator gets it.
 */
export const REGISTER_LINK: OfficeNavLink = {
  path: '/tabs',
  icon: Store,
  label: 'Navigation.register',
};

type SidebarProps = {
  menu: OfficeMenuGroup[];
  currentPath: string;
  collapsed: boolean;
  onToggle: () => void;
};

export function Sidebar({ menu, currentPath, collapsed, onToggle }: SidebarProps) {
  const translator = useTranslator();
  // Settings are undefined if the menu has none; the lower part then shows the button alone.
  const { groups, settings } = splitOffSettings(menu);
  // Paths must be unique, as they serve as keys. A link is active only on an exact match, so a
  // deeper path would mark none.
  const entry = (link: OfficeNavLink, dataTour?: string) => (
    <SidebarNavLink
      key={link.path}
      link={link}
      active={link.path === currentPath}
      collapsed={collapsed}
      label={translator(link.label)}
      dataTour={dataTour}
    />
  );
  // The icon shows what a click will do, not the present state.
  const CollapseIcon = collapsed ? PanelLeftOpen : PanelLeftClose;

  // Groups take their first link's path as key because some have no label; the split leaves no
  // group empty. A labelled group gets a line instead of its heading when collapsed, and an
  // unlabelled one gets neither.
  return (
    <aside
      className={cn('isolate flex shrink-0 flex-col border-r bg-card', collapsed ? 'w-14' : 'w-56')}
    >
      <nav
        data-tour="office-sidebar"
        aria-label={translator('Navigation.menu')}
        className={cn(
          'flex min-h-0 grow flex-col gap-0.5 overflow-y-auto overscroll-contain py-2',
          collapsed ? 'items-center' : 'px-2',
        )}
      >
        {entry(REGISTER_LINK)}
        {groups.map((group) => (
          <div key={group.links[0]?.path} className="contents">
            {group.label &&
              (collapsed ? (
                <hr className="my-1 w-8" />
              ) : (
                <p className="px-3 pt-3 pb-1 text-muted-foreground text-xs">
                  {translator(group.label)}
                </p>
              ))}
            {group.links.map((link) => entry(link))}
          </div>
        ))}
      </nav>
      <div
        className={cn('flex gap-0.5 border-t py-2', collapsed ? 'flex-col items-center' : 'px-2')}
      >
        {settings && <div className="grow">{entry(settings, 'office-settings')}</div>}
        <button
          type="button"
          data-tour="office-collapse"
          aria-pressed={collapsed}
          aria-label={translator(collapsed ? 'Navigation.expandMenu' : 'Navigation.collapseMenu')}
          onClick={onToggle}
          className={cn(
            sidebarRow,
            'ml-auto w-11 justify-center text-muted-foreground hover:bg-accent',
            collapsed && 'mr-auto',
          )}
        >
          <CollapseIcon aria-hidden />
        </button>
      </div>
    </aside>
  );
}
