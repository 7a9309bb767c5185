/*
 * Puts two managers into one full-screen dialog, one for the modifiers and one for their
 * categories, and lets a segmented control switch between them. Only the chosen one is mounted, so
 * switching drops what the other held in its state, such as the type filter.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { SegmentedControl } from '../../ui/segmented-control';
import { FullScreenModal } from '../articles/full-screen-modal';
import { MODIFIER_CATEGORIES } from '../categories/named-category-kinds';
import { NamedCategoryManager } from '../categories/named-category-manager';
import { useModifierCategories, useProductModifiers } from '../use-catalog';
import { ModifierManager } from './modifier-manager';

/** The wishes that staff can add to an order, and the groups in which they find them. */
export function ModifiersDialog({ onClose }: { onClose: () => void }) {
  const translator = useTranslator();
  // An empty value from the control is ignored in onValueChange, so one of the two tabs stays
  // chosen. Any value but 'modifiers' would show the categories.
  const [tab, setTab] = useState('modifiers');
  return (
    <FullScreenModal
      title={translator('Products.productModifiers')}
      description={translator('Products.productModifiersDesc')}
      onClose={onClose}
    >
      <SegmentedControl.Root
        className="w-full max-w-sm shrink-0"
        aria-label={translator('Products.productModifiers')}
        value={tab}
        onValueChange={(chosen) => chosen && setTab(chosen)}
      >
        <SegmentedControl.Item value="modifiers">
          {translator('Products.modifiersTab')}
        </SegmentedControl.Item>
        <SegmentedControl.Item value="categories">
          {translator('Products.modifierCategoriesTab')}
        </SegmentedControl.Item>
      </SegmentedControl.Root>
      {tab === 'modifiers' ? <ModifierManager /> : <ModifierCategoriesTab />}
    </FullScreenModal>
  );
}

/**
 * Hands the general category manager its kind, the categories and all modifiers as the items that
 * can belong to them.
 */
function ModifierCategoriesTab() {
  const list = useModifierCategories();
  const { productModifiers } = useProductModifiers();
  return <NamedCategoryManager kind={MODIFIER_CATEGORIES} list={list} items={productModifiers} />;
}
