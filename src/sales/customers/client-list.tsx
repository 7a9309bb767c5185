import { useTranslator } from '../../i18n/language-context';
import { BoltLoader } from '../../ui/bolt-loader';
import { Panel } from '../../ui/panel';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import { VirtualGrid } from '../../ui/virtual-grid';
import type { Client } from './client';
import { ClientListHeader, ClientRow } from './client-row';
import { useClientMutations } from './use-client-mutations';
import { useClientsList } from './use-clients';

type ClientListProps = {
  search: string;
  onEdit: (client: Client) => void;
  onShowInfo: (client: Client) => void;
};

export function ClientList({ search, onEdit, onShowInfo }: ClientListProps) {
  const translator = useTranslator();
  const { deleteClient } = useClientMutations();
  const { clients, isLoading, isError, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } =
    useClientsList(search);

  if (isLoading) {
    return <StateMessage icon={<BoltLoader size="md" />} title={translator('Global.loading')} />;
  }
  if (isError && clients.length === 0) {
    return <ReadFailure title={translator('Global.error')} onRetry={refetch} />;
  }
  if (clients.length === 0) return <StateMessage title={translator('Clients.noClientsFound')} />;

  return (
    <Panel flush>
      <ClientListHeader />
      <VirtualGrid
        items={clients}
        columns={1}
        estimateSize={56}
        gap={0}
        scrollKey={search}
        getItemKey={(client) => client.id}
        onNearEnd={() => {
          if (hasNextPage && !isFetchingNextPage) void fetchNextPage();
        }}
        renderItem={(client) => (
          <ClientRow
            client={client}
            onEdit={onEdit}
            onDelete={deleteClient}
            onShowInfo={onShowInfo}
          />
        )}
      />
    </Panel>
  );
}
