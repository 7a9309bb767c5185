/*
 * Lists the definitions of one kind as cards and opens the edit dialog for the one chosen. The
 * view reads promotions, configurations and products, waits until what it needs has loaded, then
 * shows a failure, an invitation to add the first one, or the grid. Each card gets its definition
 * together with the product it sells, and deletes through its own mutation. Creating is left to
 * the parent through onAdd; editing is kept in local state.
 */
import { Layers } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import { Status } from '../../ui/status';
import { useChargeRates } from '../amounts/use-charge-rates';
import { AmountRow } from '../articles/article-card';
import { ManagedCard } from '../articles/managed-cards';
import type { Product } from '../products/product';
import { useConfigurations, useIngredients, useProducts, usePromotions } from '../use-catalog';
import type { ChoiceDefinition, ChoiceKind } from './choice';
import { ChoiceDialog } from './choice-dialog';
import { CHOICE_WORDS } from './choice-words';
import { useDeleteChoice } from './use-choice-writes';

type ChoicesViewProps = { kind: ChoiceKind; onAdd: () => void };

/** The bundles, or the configurable products. */
export function ChoicesView({ kind, onAdd }: ChoicesViewProps) {
  const translator = useTranslator();
  const words = CHOICE_WORDS[kind];
  // Both hooks run whatever the kind, since React needs the same hooks on every render; the kind
  // picks a result further down. The rest object keeps the loading state, error and refetch of
  // each query.
  const { promotions, ...bundles } = usePromotions();
  const { configurations, ...configurable } = useConfigurations();
  // Waiting for the products keeps cards from briefly showing the text for an unknown product.
  const { products, isLoading: areProductsLoading } = useProducts();
  // They are edited with the names of their ingredients.
  const { isLoading: areIngredientsLoading } = useIngredients(kind === 'configuration');
  // Holds the definition whose card was clicked; null means no dialog. Closing sets it back to
  // null, which unmounts the dialog and drops its state.
  const [edited, setEdited] = useState<ChoiceDefinition | null>(null);

  const definitions = kind === 'promotion' ? promotions : configurations;
  // Must follow the same kind as the definitions above, or a retry would reload the other list.
  const { isLoading, error, refetch } = kind === 'promotion' ? bundles : configurable;
  if (isLoading || areProductsLoading || areIngredientsLoading) return <PageLoading />;
  // An error is shown just when there is nothing to list. Definitions already at hand stay on
  // screen even if a later read fails.
  if (definitions.length === 0) {
    return error ? (
      <ReadFailure onRetry={refetch} />
    ) : (
      <StateMessage
        icon={<Layers />}
        title={translator(words.none)}
        text={translator(words.noneHint)}
      >
        <Button onClick={onAdd}>{translator(words.add)}</Button>
      </StateMessage>
    );
  }
  return (
    <div className="@container">
      <div className="grid gap-3 @xl:grid-cols-2 @4xl:grid-cols-3 @6xl:grid-cols-4">
        {definitions.map((definition) => (
          <ChoiceCard
            key={definition.id}
            definition={definition}
            product={products.find(({ id }) => id === definition.productId)}
            onEdit={() => setEdited(definition)}
          />
        ))}
      </div>
      {edited && <ChoiceDialog kind={kind} definition={edited} onClose={() => setEdited(null)} />}
    </div>
  );
}

/**
 * The product is missing when no loaded product has the definition's productId. The card then
 * falls back to a general name and leaves out category and prices, but can still be edited and
 * deleted.
 */
type ChoiceCardProps = { definition: ChoiceDefinition; product?: Product; onEdit: () => void };

function ChoiceCard({ definition, product, onEdit }: ChoiceCardProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  // With showIvaPrice the card shows two prices and stresses the final one; without it the plain
  // price is the only one and is stressed.
  const { getPriceWithIva, showIvaPrice } = useChargeRates();
  const { id, kind, isActive, groups } = definition;
  const words = CHOICE_WORDS[kind];
  // Bound to the kind of the definition, so that the id is looked for among definitions of that
  // kind.
  const { mutate: deleteDefinition } = useDeleteChoice(kind);
  return (
    <ManagedCard
      name={product?.name ?? translator(words.unknownProduct)}
      onEdit={onEdit}
      deleteTitle={translator(words.deleteTitle)}
      deleteDescription={translator(words.deleteDescription)}
      onDelete={() => deleteDefinition(id)}
    >
      <div className="flex flex-wrap gap-1.5">
        {product && <Status>{product.category}</Status>}
        <Status tone={isActive ? 'success' : 'neutral'}>
          {translator(isActive ? 'Global.active' : 'Global.inactive')}
        </Status>
      </div>
      <dl className="grid gap-1">
        {product && (
          <AmountRow label={translator('Global.price')} isStrong={!showIvaPrice}>
            {formatAmount(product.price)}
          </AmountRow>
        )}
        {product && showIvaPrice && (
          <AmountRow label={translator('Products.finalPrice')} isStrong>
            {formatAmount(getPriceWithIva(product.price))}
          </AmountRow>
        )}
        <AmountRow label={translator(words.groups)}>
          {translator(`${words.texts}.groupsCount`, { count: String(groups.length) })}
        </AmountRow>
      </dl>
    </ManagedCard>
  );
}
