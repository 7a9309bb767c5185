import { Eye, EyeOff } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useOrganizationQuery } from '../../session/use-organization-query';
import { Status } from '../../ui/status';
import { FullScreenModal } from '../articles/full-screen-modal';
import { ManagedCard, ManagedCards } from '../articles/managed-cards';
import { productCategoriesQuery } from '../catalog-queries';
import type { Product, ProductCategory } from '../products/product';
import { ProductCategoryFormDialog } from './product-category-form-dialog';
import { useDeleteProductCategory } from './use-product-category-writes';

type ProductCategoriesDialogProps = { products: readonly Product[]; onClose: () => void };

export function ProductCategoriesDialog({ products, onClose }: ProductCategoriesDialogProps) {
  const translator = useTranslator();
  const {
    data: categories = [],
    isLoading,
    error,
    refetch,
  } = useOrganizationQuery(productCategoriesQuery);
  const [edited, setEdited] = useState<ProductCategory | 'new' | null>(null);

  return (
    <FullScreenModal
      title={translator('Settings.productCategories')}
      description={translator('Settings.productCategoriesDesc')}
      onClose={onClose}
    >
      <ManagedCards
        addLabel={translator('Settings.addCategory')}
        onAdd={() => setEdited('new')}
        isLoading={isLoading}
        error={error}
        refetch={refetch}
        isEmpty={categories.length === 0}
        emptyTitle={translator('Settings.noCategories')}
        emptyText={translator('Settings.noCategoriesDesc')}
      >
        {categories
          .toSorted((one, other) => one.name.localeCompare(other.name))
          .map((category) => (
            <CategoryCard
              key={category.id}
              category={category}
              count={products.filter(({ categoryId }) => categoryId === category.id).length}
              onEdit={() => setEdited(category)}
            />
          ))}
      </ManagedCards>
      {edited && (
        <ProductCategoryFormDialog
          category={edited === 'new' ? undefined : edited}
          onClose={() => setEdited(null)}
        />
      )}
    </FullScreenModal>
  );
}

type CategoryCardProps = { category: ProductCategory; count: number; onEdit: () => void };

function CategoryCard({ category, count, onEdit }: CategoryCardProps) {
  const translator = useTranslator();
  const { mutate: deleteCategory } = useDeleteProductCategory();
  const { name, showInSales, printInKitchen, printInBar } = category;
  const counted = { count: String(count) };
  return (
    <ManagedCard
      name={name}
      onEdit={onEdit}
      deleteTitle={translator('Settings.confirmDeleteCategoryTitle')}
      deleteDescription={
        count > 0
          ? translator('Settings.cannotDeleteCategoryWithProducts', counted)
          : translator('Settings.confirmDeleteCategoryDesc', { name })
      }
      onDelete={() => deleteCategory(category.id)}
    >
      <p className="text-muted-foreground text-sm">
        {count > 0
          ? translator('Settings.productInCategory', counted)
          : translator('Settings.noProductsInCategory')}
      </p>
      <div className="flex flex-wrap gap-1.5">
        {showInSales ? (
          <Status tone="success">
            <Eye aria-hidden />
            {translator('Settings.visibleInSales')}
          </Status>
        ) : (
          <Status>
            <EyeOff aria-hidden />
            {translator('Settings.notVisibleInSales')}
          </Status>
        )}
        {printInKitchen && <Status tone="info">{translator('Settings.printInKitchen')}</Status>}
        {printInBar && <Status tone="info">{translator('Settings.printInBar')}</Status>}
      </div>
    </ManagedCard>
  );
}
