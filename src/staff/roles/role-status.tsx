import type { ReactNode } from 'react';
import type { AppRole } from '../../session/permissions';
import { Status } from '../../ui/status';
import { roleIcon, roleTone } from './roles';

export function RoleStatus({ role, children }: { role: AppRole; children: ReactNode }) {
  const Icon = roleIcon(role);
  return (
    <Status tone={roleTone(role)}>
      <Icon aria-hidden />
      {children}
    </Status>
  );
}
