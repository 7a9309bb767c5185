import { queryKeys } from '../../data/query-keys';
import { useAuth } from '../../session/use-auth';
import { useCatalogWrite } from '../use-catalog-write';
import { type CatalogLossInput, inventoryLossesService } from './inventory-losses-service';

/** Told now or not at all: nobody remembers tomorrow what has to be taken out of the stock. */
export function useReportCatalogLoss() {
  const { simpleUser, profile } = useAuth();
  const reportedByName = simpleUser?.username ?? profile?.full_name;
  return useCatalogWrite({
    write: (loss: Omit<CatalogLossInput, 'reportedByName'>, organizationId) =>
      inventoryLossesService.reportCatalogLoss(organizationId, { ...loss, reportedByName }),
    refreshes: [queryKeys.products, queryKeys.ingredients, queryKeys.inventoryLossesAll],
    done: { title: 'Losses.reported' },
    explain: () => ({ title: 'Losses.reportFailed' }),
  });
}
