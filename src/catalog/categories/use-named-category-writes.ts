import { isDuplicate } from '../../platform/failures';
import { useCatalogWrite } from '../use-catalog-write';
import type { NamedCategoryKind } from './named-category-kinds';

export function useNamedCategoryWrites({ key, service, grouped, messages }: NamedCategoryKind) {
  const explain = (error: Error) =>
    isDuplicate(error) ? { title: messages.duplicate } : undefined;
  return {
    createCategory: useCatalogWrite({
      write: service.createCategory,
      refreshes: [key],
      done: { title: messages.created },
      explain,
    }),
    updateCategory: useCatalogWrite({
      write: service.updateCategory,
      refreshes: [key],
      done: { title: messages.updated },
      explain,
    }),
    deleteCategory: useCatalogWrite({
      write: service.deleteCategory,
      refreshes: [key, grouped],
      done: { title: messages.deleted, description: messages.deletedDescription },
    }),
  };
}
