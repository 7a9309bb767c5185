import { Landmark, type LucideIcon, Mail, Phone, Truck } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { EditAndDelete } from '../articles/edit-and-delete';
import type { Provider } from '../products/product';
import { useDeleteProvider } from './use-provider-writes';

type ProviderCardProps = { provider: Provider; onShow: () => void; onEdit: () => void };

/** Pressed anywhere but on its buttons, it shows the rest. */
export function ProviderCard({ provider, onShow, onEdit }: ProviderCardProps) {
  const translator = useTranslator();
  const { mutate: deleteProvider } = useDeleteProvider();
  const { id, name, phone, email, bank, notes } = provider;
  return (
    <article className="relative flex min-w-0 flex-col gap-3 rounded-lg border bg-card p-3 text-card-foreground hover:border-primary/40">
      <div className="flex items-start gap-3">
        <Truck aria-hidden className="mt-1.5 size-5 shrink-0 text-muted-foreground" />
        <div className="min-w-0 flex-1 pt-0.5">
          <h2 className="break-words font-semibold leading-6">
            <button
              type="button"
              className="cursor-pointer text-left after:absolute after:inset-0 after:rounded-lg"
              onClick={onShow}
            >
              {name}
            </button>
          </h2>
          <p className="text-muted-foreground text-xs">{translator('Global.supplier')}</p>
        </div>
        <div className="relative flex">
          <EditAndDelete
            name={name}
            onEdit={onEdit}
            deleteTitle={translator('Providers.confirmDeleteProviderTitle')}
            deleteDescription={translator('Products.confirmDeleteDescription', { name })}
            onDelete={() => deleteProvider(id)}
          />
        </div>
      </div>
      <div className="grid gap-1.5 text-sm">
        <Detail icon={Phone} text={phone} />
        <Detail icon={Mail} text={email} />
        <Detail icon={Landmark} text={bank} />
        {!phone && !email && !bank && (
          <p className="text-muted-foreground">{translator('Providers.noDetails')}</p>
        )}
      </div>
      {notes && (
        <p className="line-clamp-3 break-words border-t pt-2 text-muted-foreground text-xs leading-5">
          {translator('Global.notes')}: {notes}
        </p>
      )}
    </article>
  );
}

const Detail = ({ icon: Icon, text }: { icon: LucideIcon; text?: string }) =>
  text ? (
    <p className="flex min-w-0 items-center gap-3">
      <Icon aria-hidden className="mx-0.5 size-4 shrink-0 text-muted-foreground" />
      <span className="truncate">{text}</span>
    </p>
  ) : null;
