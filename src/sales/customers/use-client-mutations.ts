import { useMutation, useQueryClient } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { isDuplicate } from '../../platform/failures';
import { useOrganizationContext } from '../../session/organization-context';
import { notify } from '../../ui/notify';
import type { Client, ClientFormValues } from './client';
import { clientsService } from './clients-service';

/** Saves and deletes customers, and tells whoever did it how it went. */
export function useClientMutations() {
  const translator = useTranslator();
  const client = useQueryClient();
  const organizationId = useOrganizationContext().currentOrganization?.id;

  const requireOrganization = () => {
    if (!organizationId) throw new Error('No organization selected');
    return organizationId;
  };
  const outcome = (done: TranslationKey, failed: TranslationKey) => ({
    onSuccess: () => {
      for (const keyOf of [queryKeys.clients, queryKeys.clientsListAll]) {
        void client.invalidateQueries({ queryKey: keyOf(requireOrganization()) });
      }
      notify.success(translator(done));
    },
    onError: (error: unknown) => {
      const reason = isDuplicate(error)
        ? translator('Clients.clientAlreadyExists')
        : describeFailure(error, translator);
      notify.error(translator(failed), { description: reason });
    },
  });

  const create = useMutation({
    mutationFn: ({ id, ...values }: ClientFormValues & { id: string }) =>
      clientsService.createClient(values, requireOrganization(), id),
    ...outcome('Clients.clientCreatedSuccessfully', 'Clients.clientCreationFailed'),
  });
  const update = useMutation({
    mutationFn: ({ changed, before }: { changed: Client; before: Client }) => {
      requireOrganization();
      return clientsService.updateClient(changed, before);
    },
    ...outcome('Clients.clientUpdatedSuccessfully', 'Clients.clientUpdateFailed'),
  });
  const remove = useMutation({
    mutationFn: (id: string) => {
      requireOrganization();
      return clientsService.deleteClient(id);
    },
    ...outcome('Clients.clientDeletedSuccessfully', 'Clients.clientDeleteFailed'),
  });

  return {
    createClient: create.mutateAsync,
    updateClient: update.mutateAsync,
    deleteClient: remove.mutate,
    findClientByIdentification: async (identification: string) =>
      organizationId
        ? clientsService.getClientByIdentification(organizationId, identification)
        : null,
  };
}
