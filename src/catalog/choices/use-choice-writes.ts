/*
 * Saves and deletes promotions and configurations through one pair of hooks, which pick the
 * service, query key and texts by `kind` and leave the write to `useCatalogWrite`.
 */
import { queryKeys } from '../../data/query-keys';
import { useCatalogWrite } from '../use-catalog-write';
import type { ChoiceKind } from './choice';
import { CHOICE_WORDS } from './choice-words';
import { productConfigurationsService, promotionsService } from './choices-service';

const SERVICES = { promotion: promotionsService, configuration: productConfigurationsService };
const KEYS = { promotion: queryKeys.promotions, configuration: queryKeys.configurations };

/**
 * A save refreshes the products as well as the definitions; `isNew` only picks the success text.
 */
export function useSaveChoice(kind: ChoiceKind, isNew: boolean) {
  const { texts } = CHOICE_WORDS[kind];
  return useCatalogWrite({
    write: SERVICES[kind].save,
    refreshes: [KEYS[kind], queryKeys.products],
    done: { title: isNew ? `${texts}.createSuccess` : `${texts}.updateSuccess` },
    failed: `${texts}.saveError`,
  });
}

export function useDeleteChoice(kind: ChoiceKind) {
  const { texts } = CHOICE_WORDS[kind];
  return useCatalogWrite({
    // The write gets the id first, but the service takes the organization first, so `delete` can't
    // be passed directly as `save` is.
    write: (id: string, organizationId) => SERVICES[kind].delete(organizationId, id),
    refreshes: [KEYS[kind]],
    done: { title: `${texts}.deleteSuccess` },
    failed: `${texts}.deleteError`,
  });
}
