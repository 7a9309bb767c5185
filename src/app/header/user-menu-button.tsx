/*
 * Shows who is at work, by initial and name, and a spinner in place of the initial during
 * sign-out.
 */
import { ChevronDown } from 'lucide-react';
import type { ComponentProps } from 'react';
import { useAuth } from '../../session/use-auth';
import { Button } from '../../ui/button';
import { Spinner } from '../../ui/spinner';

export function UserMenuButton({
  isLeaving = false,
  ...props
}: ComponentProps<typeof Button> & { isLeaving?: boolean }) {
  const { simpleUser, profile, user } = useAuth();
  // Empty strings fall through as well: a blank full name is trimmed to nothing and the part
  // before the @ is taken. The name is thus never empty.
  const name =
    simpleUser?.username || profile?.full_name.trim() || user?.email?.split('@')[0] || 'User';
  return (
    <Button variant="outline" className="px-2" title={name} aria-label={name} {...props}>
      <span className="grid size-6 place-items-center rounded-full bg-secondary font-semibold text-xs">
        {isLeaving ? <Spinner /> : name.charAt(0).toUpperCase()}
      </span>
      <span className="max-w-30 truncate max-lg:hidden">{name}</span>
      <ChevronDown className="max-lg:hidden" />
    </Button>
  );
}
