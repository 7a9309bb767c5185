import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Status } from '../../ui/status';
import { ManagedCard, ManagedCards } from '../articles/managed-cards';
import type { useModifierCategories } from '../use-catalog';
import type { NamedCategory } from './named-categories-service';
import { NamedCategoryForm } from './named-category-form';
import type { NamedCategoryKind } from './named-category-kinds';
import { useNamedCategoryWrites } from './use-named-category-writes';

type NamedCategoryManagerProps = {
  kind: NamedCategoryKind;
  /** The list, as it is read for others too. */
  list: ReturnType<typeof useModifierCategories>;
  /** What the categories group. */
  items: readonly { categoryId?: string | null }[];
};

export function NamedCategoryManager({ kind, list, items }: NamedCategoryManagerProps) {
  const translator = useTranslator();
  const { categories, isLoading, error, refetch } = list;
  const { deleteCategory } = useNamedCategoryWrites(kind);
  const [edited, setEdited] = useState<NamedCategory | 'new' | null>(null);
  const { labels } = kind;

  return (
    <>
      <ManagedCards
        addLabel={translator(labels.add)}
        onAdd={() => setEdited('new')}
        isLoading={isLoading}
        error={error}
        refetch={refetch}
        isEmpty={categories.length === 0}
        emptyTitle={translator(labels.emptyTitle)}
        emptyText={translator(labels.emptyDescription)}
      >
        {categories
          .toSorted((one, other) => one.name.localeCompare(other.name))
          .map((category) => (
            <ManagedCard
              key={category.id}
              name={category.name}
              onEdit={() => setEdited(category)}
              deleteTitle={translator(labels.deleteTitle)}
              deleteDescription={translator(labels.deleteDescription, { name: category.name })}
              onDelete={() => deleteCategory.mutate(category.id)}
            >
              <Status>
                {translator(labels.itemCount, {
                  count: String(items.filter((item) => item.categoryId === category.id).length),
                })}
              </Status>
            </ManagedCard>
          ))}
      </ManagedCards>
      {edited && (
        <NamedCategoryForm
          kind={kind}
          category={edited === 'new' ? undefined : edited}
          onClose={() => setEdited(null)}
        />
      )}
    </>
  );
}
