import { ListChecks } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { plainText } from '../../i18n/plain-text';
import { type AppRole, getRoleDefaultMaxDiscount } from '../../session/permissions';
import { Button } from '../../ui/button';
import { Dialog, DialogContent, DialogHeader, DialogTitle, DialogTrigger } from '../../ui/dialog';
import { SearchField } from '../../ui/search-field';
import { TableBody, TableCell, TableHead, TableHeader, TableRow } from '../../ui/table';
import { useTouch } from '../../ui/use-device';
import { RoleStatus } from '../roles/role-status';
import { organizationRoles, roleLabelKey } from '../roles/roles';
import { ROLE_PERMISSION_TABLE } from './role-permission-table';

/** A button, and what each role may do. */
export function RolePermissionsDialog() {
  const translator = useTranslator();
  const isTouch = useTouch();
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button variant="outline">
          <ListChecks />
          {translator('Settings.viewRolePermissions')}
        </Button>
      </DialogTrigger>
      <DialogContent
        aria-describedby={undefined}
        // The keyboard would cover half of the list.
        onOpenAutoFocus={(event) => isTouch && event.preventDefault()}
        className="h-[calc(100dvh-2rem)] max-w-5xl md:w-[calc(100vw-2rem)] grid-rows-[auto_minmax(0,1fr)] overflow-hidden p-4 sm:p-6"
      >
        <DialogHeader>
          <DialogTitle className="py-2 pr-12">
            {translator('Settings.rolePermissionsTitle')}
          </DialogTitle>
        </DialogHeader>
        <RolePermissions />
      </DialogContent>
    </Dialog>
  );
}

const cellText = (key: string, role: AppRole, roles: readonly AppRole[]) => {
  if (!roles.includes(role)) return '';
  return key === 'applySalesDiscounts' ? `✓ (${getRoleDefaultMaxDiscount(role)}%)` : '✓';
};

function RolePermissions() {
  const translator = useTranslator();
  const [search, setSearch] = useState('');
  const rows = ROLE_PERMISSION_TABLE.map(([key, roles]) => ({
    key,
    roles,
    label: translator(`Settings.${key}`),
  })).filter(({ label }) => plainText(label).includes(plainText(search)));
  return (
    <div className="grid min-h-0 grid-rows-[auto_minmax(0,1fr)] gap-4">
      <SearchField
        className="max-w-md"
        placeholder={translator('Settings.searchPermissions')}
        value={search}
        onChange={setSearch}
      />
      <div className="min-h-0 overflow-y-auto rounded-md border [--page-head:0px]">
        <table className="w-full table-fixed text-sm">
          <TableHeader className="bg-muted">
            <TableRow>
              <TableHead className="max-md:px-3">{translator('Settings.permission')}</TableHead>
              {organizationRoles.map((role) => (
                <TableHead key={role} className="w-13 px-1 text-center md:w-32">
                  <RoleStatus role={role}>
                    <span className="max-md:sr-only">{translator(roleLabelKey(role))}</span>
                  </RoleStatus>
                </TableHead>
              ))}
            </TableRow>
          </TableHeader>
          <TableBody>
            {rows.map(({ key, roles, label }) => (
              <TableRow key={key}>
                <TableCell className="break-words max-md:px-3">{label}</TableCell>
                {organizationRoles.map((role) => (
                  <TableCell key={role} className="px-1 text-center">
                    {cellText(key, role, roles)}
                  </TableCell>
                ))}
              </TableRow>
            ))}
          </TableBody>
        </table>
      </div>
    </div>
  );
}
