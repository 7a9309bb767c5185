import { Pencil } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { ConfirmActionButton } from '../../ui/confirm-action-button';
import { pressRow } from '../../ui/press-row';
import { Status } from '../../ui/status';
import type { Client } from './client';
import { ClientLinkCell } from './client-link-cell';
import { buildMailtoLink, buildWhatsAppLink } from './client-links';

const columns =
  'grid grid-cols-[minmax(0,1fr)_auto] items-center gap-x-4 px-4 @2xl:grid-cols-[minmax(0,2fr)_minmax(0,1fr)_6rem] @4xl:grid-cols-[minmax(0,2fr)_minmax(0,1fr)_minmax(0,1fr)_minmax(0,2fr)_6rem]';

export function ClientListHeader() {
  const translator = useTranslator();
  return (
    <div className={cn(columns, 'h-9 border-b font-medium text-muted-foreground text-xs')}>
      <span>{translator('Clients.name')}</span>
      <span className="@max-2xl:hidden">{translator('Clients.identification')}</span>
      <span className="@max-4xl:hidden">{translator('Clients.phone')}</span>
      <span className="@max-4xl:hidden">{translator('Global.email')}</span>
      <span className="sr-only">{translator('Global.actions')}</span>
    </div>
  );
}

type ClientRowProps = {
  client: Client;
  onEdit: (client: Client) => void;
  onDelete: (id: string) => void;
  onShowInfo: (client: Client) => void;
};

export function ClientRow({ client, onEdit, onDelete, onShowInfo }: ClientRowProps) {
  const translator = useTranslator();
  const { name, identification, phone, email, discount } = client;
  return (
    <div
      className={cn(columns, 'min-h-14 cursor-pointer border-b py-2 text-sm hover:bg-muted/50')}
      {...pressRow(() => onShowInfo(client))}
    >
      <div className="min-w-0">
        <div className="flex items-center gap-2">
          <span className="truncate font-medium">{name.trim() || '—'}</span>
          {discount > 0 && (
            <Status tone="info" title={translator('Clients.discountLabel')}>
              {translator('Clients.discountBadge', { percent: String(discount) })}
            </Status>
          )}
        </div>
        <span className="text-muted-foreground tabular-nums @2xl:hidden">{identification}</span>
      </div>
      <span className="truncate tabular-nums @max-2xl:hidden">{identification || '—'}</span>
      <div className="flex min-w-0 @max-4xl:hidden">
        <ClientLinkCell
          value={phone.number}
          numeric
          href={buildWhatsAppLink(phone)}
          linkLabel={translator('Clients.openWhatsApp', { value: phone.number })}
        />
      </div>
      <div className="flex min-w-0 @max-4xl:hidden">
        <ClientLinkCell
          value={email}
          href={buildMailtoLink(email)}
          linkLabel={translator('Clients.sendEmail', { value: email })}
        />
      </div>
      <div className="flex justify-end">
        <Button
          variant="ghost"
          size="icon"
          aria-label={translator('Clients.editClient')}
          title={translator('Clients.editClient')}
          onClick={() => onEdit(client)}
        >
          <Pencil />
        </Button>
        <ConfirmActionButton
          size="icon"
          aria-label={translator('Global.delete')}
          title={translator('Clients.confirmDeleteClientTitle')}
          description={translator('Products.confirmDeleteDescription', { name })}
          buttonLabel={translator('Global.delete')}
          actionButtonVariant="destructive"
          onConfirmAction={() => onDelete(client.id)}
        />
      </div>
    </div>
  );
}
