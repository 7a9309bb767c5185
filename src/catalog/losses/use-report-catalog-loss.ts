import { queryKeys } from '../../data/query-keys';
import { useAuth } from '../../session/use-auth';
import { explainLossFailure } from '../refusals';
import { useCatalogWrite } from '../use-catalog-write';
import {
  inventoryLossesService,
  type LostArticle,
  type ReportedLoss,
} from './inventory-losses-service';

/** Told now or not at all: nobody remembers tomorrow what has to be taken out of the stock. */
export function useReportCatalogLoss() {
  const { simpleUser, profile } = useAuth();
  const reportedByName = simpleUser?.username ?? profile?.full_name;
  const { mutateAsync } = useCatalogWrite({
    write: ({ article, loss }: { article: LostArticle; loss: ReportedLoss }, organizationId) =>
      inventoryLossesService.reportCatalogLoss(organizationId, article, {
        ...loss,
        reportedByName,
      }),
    refreshes: [queryKeys.products, queryKeys.ingredients, queryKeys.inventoryLossesAll],
    done: { title: 'Losses.reported' },
    explain: explainLossFailure,
  });
  /** Whether it is recorded. */
  return (article: LostArticle, loss: ReportedLoss) =>
    mutateAsync({ article, loss }).then(
      () => true,
      () => false,
    );
}
