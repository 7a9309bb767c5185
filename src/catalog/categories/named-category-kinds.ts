/*
 * Gathers what differs between modifier categories and ingredient categories, so that one form and
 * one set of writes can serve both. Each object joins the cache key of its list, the service that
 * stores it, the key of the items grouped by it, and the translation keys for its wording. The
 * objects hold no state; components receive one of them as their kind and read everything from it.
 */
import { queryKeys } from '../../data/query-keys';
import { ingredientCategoriesService, modifierCategoriesService } from './named-categories-service';

/** The two lists of names: where each is kept, and how it is worded. */
export const MODIFIER_CATEGORIES = {
  key: queryKeys.productModifierCategories,
  service: modifierCategoriesService,
  /** What a deleted category leaves without one. */
  grouped: queryKeys.productModifiers,
  labels: {
    add: 'Products.addModifierCategory',
    formDescription: 'Products.modifierCategoryDesc',
    name: 'Products.modifierCategoryName',
    namePlaceholder: 'Products.modifierCategoryNamePlaceholder',
    emptyTitle: 'Products.noModifierCategories',
    emptyDescription: 'Products.noModifierCategoriesDesc',
    itemCount: 'Products.modifierCategoryCount',
    deleteTitle: 'Products.confirmDeleteModifierCategoryTitle',
    deleteDescription: 'Products.confirmDeleteModifierCategoryDesc',
  },
  messages: {
    created: 'Products.successCreateModifierCategory',
    updated: 'Products.successUpdateModifierCategory',
    deleted: 'Products.successDeleteModifierCategory',
    deletedDescription: 'Products.successDeleteModifierCategoryDescription',
    duplicate: 'Products.modifierCategoryDuplicate',
  },
} as const;

/**
 * Has to keep the same shape as MODIFIER_CATEGORIES, down to the names of labels and messages,
 * because shared code reads either without asking which it has.
 */
export const INGREDIENT_CATEGORIES = {
  key: queryKeys.ingredientCategories,
  service: ingredientCategoriesService,
  grouped: queryKeys.ingredients,
  labels: {
    add: 'Ingredients.addCategory',
    formDescription: 'Ingredients.categoryFormDesc',
    name: 'Ingredients.categoryName',
    namePlaceholder: 'Ingredients.categoryNamePlaceholder',
    emptyTitle: 'Ingredients.noCategories',
    emptyDescription: 'Ingredients.noCategoriesDesc',
    itemCount: 'Ingredients.categoryCount',
    deleteTitle: 'Ingredients.confirmDeleteCategoryTitle',
    deleteDescription: 'Ingredients.confirmDeleteCategoryDesc',
  },
  messages: {
    created: 'Ingredients.successCreateCategory',
    updated: 'Ingredients.successUpdateCategory',
    deleted: 'Ingredients.successDeleteCategory',
    deletedDescription: 'Ingredients.successDeleteCategoryDescription',
    duplicate: 'Ingredients.categoryDuplicate',
  },
} as const;

/**
 * A union of the two exact objects, so a property can be read without a check only when both have
 * it.
 */
export type NamedCategoryKind = typeof MODIFIER_CATEGORIES | typeof INGREDIENT_CATEGORIES;
