/*
 * Draws one row of the sidebar as a link that starts fetching its page at the press, before the
 * click navigates. Collapsed, the row is an icon alone, and its label moves to a tooltip and to
 * the accessible name.
 */
import { Link } from 'react-router';
import { useOrganizationContext } from '../../session/organization-context';
import { cn } from '../../ui/cn';
import { Tooltip, TooltipContent, TooltipTrigger } from '../../ui/tooltip';
import { fetchPage } from '../pages';
import type { OfficeNavLink } from './office-menu';

type SidebarNavLinkProps = {
  link: OfficeNavLink;
  active: boolean;
  collapsed: boolean;
  label: string;
  dataTour?: string;
};

export const sidebarRow =
  'flex h-11 items-center gap-3 rounded-md text-sm [&_svg]:size-5 [&_svg]:shrink-0';

export function SidebarNavLink({ link, active, collapsed, label, dataTour }: SidebarNavLinkProps) {
  // May be undefined; then the press fetches the page's code without its first data.
  const organizationId = useOrganizationContext().currentOrganization?.id;
  // The fetch is not waited for, and it handles its own failures, so a press without a connection
  // cannot leave an unhandled rejection.
  const entry = (
    <Link
      to={link.path}
      // While the finger is down the page arrives, and shows at once; see `lazyPage`.
      onPointerDown={() => void fetchPage(link.path, organizationId)}
      data-tour={dataTour}
      aria-current={active ? 'page' : undefined}
      aria-label={collapsed ? label : undefined}
      className={cn(
        sidebarRow,
        collapsed ? 'w-11 justify-center' : 'px-3',
        active ? 'bg-primary/12 font-medium text-primary' : 'hover:bg-accent',
      )}
    >
      <link.icon aria-hidden />
      {!collapsed && <span className="truncate">{label}</span>}
    </Link>
  );
  if (!collapsed) return entry;
  return (
    <Tooltip>
      <TooltipTrigger asChild>{entry}</TooltipTrigger>
      <TooltipContent side="right">{label}</TooltipContent>
    </Tooltip>
  );
}
