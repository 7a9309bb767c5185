import { Plus, SearchX, Truck } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { plainText } from '../../i18n/plain-text';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { usePermissions } from '../../session/use-permissions';
import { Button } from '../../ui/button';
import { OfficePage } from '../../ui/office-page';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { RestrictedAccess } from '../../ui/restricted-access';
import { SearchField } from '../../ui/search-field';
import { StateMessage } from '../../ui/state-message';
import { providersQuery } from '../catalog-queries';
import type { Provider } from '../products/product';
import { ProviderCard } from './provider-card';
import { ProviderFormDialog } from './provider-form-dialog';
import { ProviderInfoDialog } from './provider-info-dialog';

/** Who the restaurant buys from. */
export function ProviderManagement() {
  const translator = useTranslator();
  const { isAdminOrManager } = usePermissions();
  const [search, setSearch] = useState('');
  const [edited, setEdited] = useState<Provider | 'new' | null>(null);
  const [shown, setShown] = useState<Provider | null>(null);

  if (!isAdminOrManager()) return <RestrictedAccess />;
  return (
    <OfficePage
      title={translator('Providers.providerManagement')}
      description={translator('Providers.manageProvidersDesc')}
      actions={
        <Button onClick={() => setEdited('new')}>
          <Plus />
          {translator('Providers.addProvider')}
        </Button>
      }
      filters={
        <SearchField
          className="w-full max-w-md"
          placeholder={translator('Providers.searchProviderPlaceholder')}
          value={search}
          onChange={setSearch}
        />
      }
    >
      <ProviderList
        search={search}
        clearSearch={() => setSearch('')}
        onAdd={() => setEdited('new')}
        onEdit={setEdited}
        onShow={setShown}
      />
      {edited && (
        <ProviderFormDialog
          provider={edited === 'new' ? undefined : edited}
          onClose={() => setEdited(null)}
        />
      )}
      {shown && <ProviderInfoDialog provider={shown} onClose={() => setShown(null)} />}
    </OfficePage>
  );
}

type ProviderListProps = {
  search: string;
  clearSearch: () => void;
  onAdd: () => void;
  onEdit: (provider: Provider) => void;
  onShow: (provider: Provider) => void;
};

function ProviderList({ search, clearSearch, onAdd, onEdit, onShow }: ProviderListProps) {
  const translator = useTranslator();
  const { data: providers, isPending, refetch } = useOrganizationQuery(providersQuery);

  if (isPending) return <PageLoading />;
  if (!providers) return <ReadFailure onRetry={refetch} />;
  if (providers.length === 0) {
    return (
      <StateMessage
        icon={<Truck />}
        title={translator('Providers.noProvidersYet')}
        text={translator('Providers.startBuildingYourNetwork')}
      >
        <Button onClick={onAdd}>
          <Plus />
          {translator('Providers.addyourFirstProvider')}
        </Button>
      </StateMessage>
    );
  }

  const wanted = plainText(search.trim());
  const found = providers.filter(({ name, email = '', bank = '' }) =>
    [name, email, bank].some((text) => plainText(text).includes(wanted)),
  );
  if (found.length === 0) {
    return (
      <StateMessage
        icon={<SearchX />}
        title={translator('Providers.noProvidersFound')}
        text={translator('Providers.noProvidersMatch')}
      >
        <Button variant="outline" onClick={clearSearch}>
          {translator('Global.clearSearch')}
        </Button>
      </StateMessage>
    );
  }
  return (
    <>
      {wanted && (
        <output className="text-muted-foreground text-sm">
          {found.length === 1
            ? translator('Providers.foundOne')
            : translator('Providers.foundMany', { count: String(found.length) })}
        </output>
      )}
      <div className="@container">
        <div className="grid gap-3 @xl:grid-cols-2 @4xl:grid-cols-3">
          {found.map((provider) => (
            <ProviderCard
              key={provider.id}
              provider={provider}
              onShow={() => onShow(provider)}
              onEdit={() => onEdit(provider)}
            />
          ))}
        </div>
      </div>
    </>
  );
}
