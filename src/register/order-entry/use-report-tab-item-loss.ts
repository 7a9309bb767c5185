import { useMutation, useQueryClient } from '@tanstack/react-query';
import {
  inventoryLossesService,
  type TabItemLossInput,
} from '../../catalog/losses/inventory-losses-service';
import { queryKeys } from '../../data/query-keys';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationContext } from '../../session/organization-context';
import { useAuth } from '../../session/use-auth';
import type { Tab } from '../../tabs/tab';
import { notify } from '../../ui/notify';
import { applyTabItemLossToTabs } from './tab-item-loss';

/** Records that part of an ordered line was lost, and takes it off the tab at once. */
export function useReportTabItemLoss() {
  const queryClient = useQueryClient();
  const translator = useTranslator();
  const { simpleUser, profile } = useAuth();
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  const shownKeys = [queryKeys.tabs(organizationId), queryKeys.externalOrders(organizationId)];

  return useMutation({
    // A loss is told now or not at all: it needs the line as the backend has it.
    networkMode: 'always',
    mutationFn: (loss: Omit<TabItemLossInput, 'reportedByName'>) =>
      inventoryLossesService.reportTabItemLoss({
        ...loss,
        reportedByName: simpleUser?.username ?? profile?.full_name,
      }),
    onMutate: async ({ tabItemId, quantity }) => {
      await Promise.all(shownKeys.map((queryKey) => queryClient.cancelQueries({ queryKey })));
      const shownBefore = shownKeys.map((key) => [key, queryClient.getQueryData(key)] as const);
      for (const key of shownKeys) {
        queryClient.setQueryData<Pick<Tab, 'items'>[]>(
          key,
          (tabs) => tabs && applyTabItemLossToTabs(tabs, tabItemId, quantity),
        );
      }
      return shownBefore;
    },
    onSuccess: () => notify.success(translator('Losses.reported')),
    onError: (error, _loss, shownBefore) => {
      for (const [key, data] of shownBefore ?? []) queryClient.setQueryData(key, data);
      console.error('Error reporting tab item loss:', error);
      notify.error(translator('Losses.reportFailed'));
    },
    onSettled: () => {
      const changed = [
        ...shownKeys,
        queryKeys.productsAll(organizationId),
        queryKeys.ingredients(organizationId),
        queryKeys.inventoryLossesAll(organizationId),
        queryKeys.tabItemDeletionHistoryAll(organizationId),
      ];
      for (const queryKey of changed) void queryClient.invalidateQueries({ queryKey });
    },
  });
}
