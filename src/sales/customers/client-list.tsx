import { Plus, SearchX, UsersRound } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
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
  onAdd: () => void;
  onEdit: (client: Client) => void;
  onShowInfo: (client: Client) => void;
};

export function ClientList({ search, onAdd, onEdit, onShowInfo }: ClientListProps) {
  const translator = useTranslator();
  const { deleteClient } = useClientMutations();
  const { clients, isLoading, isError, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } =
    useClientsList(search);

  if (isLoading) return <PageLoading />;
  if (isError && clients.length === 0) {
    return <ReadFailure title={translator('Global.error')} onRetry={refetch} />;
  }
  if (clients.length === 0) {
    return (
      <StateMessage
        icon={search ? <SearchX /> : <UsersRound />}
        title={translator('Clients.noClientsFound')}
      >
        <Button variant="outline" onClick={onAdd}>
          <Plus />
          {translator('Clients.addClient')}
        </Button>
      </StateMessage>
    );
  }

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
