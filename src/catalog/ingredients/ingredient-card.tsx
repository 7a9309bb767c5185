/*
 * Shows one ingredient as a card with its category, unit and stock as badges and its cost below.
 * The shared `ArticleCard` lays it out and asks for the menu through a function.
 */
import { memo } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Status } from '../../ui/status';
import type { MenuAction } from '../articles/action-menu';
import { AmountRow, ArticleCard } from '../articles/article-card';
import { StockBadge } from '../articles/stock-badge';
import type { Ingredient } from './ingredient';
import { INGREDIENT_UNITS } from './ingredient-units';

type IngredientCardProps = {
  ingredient: Ingredient;
  categoryName?: string;
  /**
   * Takes the ingredient as an argument so that a list can pass one stable function to all its
   * cards. A new closure on each render would make `memo` useless.
   */
  getActions: (ingredient: Ingredient) => MenuAction[];
};

/**
 * `memo` compares props by identity, so a changed ingredient has to arrive as a new object to be
 * drawn again.
 */
export const IngredientCard = memo(function IngredientCard({
  ingredient,
  categoryName,
  getActions,
}: IngredientCardProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  return (
    <ArticleCard
      article={ingredient}
      getActions={() => getActions(ingredient)}
      badges={
        <>
          {categoryName && <Status>{categoryName}</Status>}
          <Status>{translator(INGREDIENT_UNITS[ingredient.unit])}</Status>
          <StockBadge article={ingredient} />
        </>
      }
    >
      <AmountRow label={translator('Global.cost')} isStrong>
        {formatAmount(ingredient.cost)}
      </AmountRow>
    </ArticleCard>
  );
});
