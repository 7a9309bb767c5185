/*
 * Shows the number of a person's overrides as a small badge, or nothing when there are none, with
 * a separate text for exactly one because only the plural text takes the number.
 */
import { useTranslator } from '../../i18n/language-context';
import { countPermissionOverrides, type PermissionOverrides } from '../../session/permissions';
import { Badge } from '../../ui/badge';

/** In how many things somebody differs from their role. */
export function OverrideCountBadge({ overrides }: { overrides: PermissionOverrides }) {
  const translator = useTranslator();
  const count = countPermissionOverrides(overrides);
  if (count === 0) return null;
  return (
    <Badge variant="outline">
      {count === 1
        ? translator('Permissions.changesOne')
        : translator('Permissions.changesMany', { count: String(count) })}
    </Badge>
  );
}
