import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Dialog, DialogContent, DialogDescription, DialogTitle } from '../../ui/dialog';
import type { Client } from './client';
import { ClientLinkCell } from './client-link-cell';
import { buildMailtoLink, buildWhatsAppLink } from './client-links';
import { formatClientAddress, useCrLocations } from './locations';

type ClientInfoDialogProps = { client: Client; onClose: () => void };

/** Everything about a customer, also what the list has no room for. */
export function ClientInfoDialog({ client, onClose }: ClientInfoDialogProps) {
  const translator = useTranslator();
  const { phone, address, email, identification, discount } = client;
  const lists = useCrLocations(address.province, address.canton);
  const fullPhone = phone.number.trim() && `${phone.country_code} ${phone.number}`.trim();
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogTitle className="break-words pr-8">{client.name}</DialogTitle>
        <DialogDescription className="sr-only">{translator('Clients.client')}</DialogDescription>
        <dl className="grid gap-4 text-sm">
          <Entry label={translator('Global.identification')}>{identification}</Entry>
          <Entry label={translator('Global.phoneNumber')}>
            {fullPhone && (
              <ClientLinkCell
                value={fullPhone}
                numeric
                href={buildWhatsAppLink(phone)}
                linkLabel={translator('Clients.openWhatsApp', { value: fullPhone })}
              />
            )}
          </Entry>
          <Entry label={translator('Global.email')}>
            {email?.trim() && (
              <ClientLinkCell
                value={email}
                href={buildMailtoLink(email)}
                linkLabel={translator('Clients.sendEmail', { value: email })}
              />
            )}
          </Entry>
          <Entry label={translator('Global.address')}>{formatClientAddress(address, lists)}</Entry>
          <Entry label={translator('Clients.discountLabel')}>
            {discount > 0 && `${discount}%`}
          </Entry>
        </dl>
      </DialogContent>
    </Dialog>
  );
}

const Entry = ({ label, children }: { label: string; children: ReactNode }) =>
  children ? (
    <div className="grid gap-1">
      <dt className="font-medium">{label}</dt>
      <dd className="flex min-w-0 break-words text-muted-foreground">{children}</dd>
    </div>
  ) : null;
