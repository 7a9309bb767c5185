/*
 * Takes the place of a category field while there is nothing to choose: a button opens the
 * category form, and `onAdded` goes straight to that form, so the caller learns the new category's
 * id from there.
 */
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Field } from '../../ui/field';
import { ProductCategoryFormDialog } from '../categories/product-category-form-dialog';

type FirstCategoryProps = { id: string; label: string; onAdded: (categoryId: string) => void };

/** Every product needs a category, and a new restaurant has none to choose from. */
export function FirstCategory({ id, label, onAdded }: FirstCategoryProps) {
  const translator = useTranslator();
  // The dialog is mounted only while this is true, so each opening starts with fresh state.
  const [isAdding, setIsAdding] = useState(false);
  return (
    <Field id={id} label={label} note={translator('Settings.noCategoriesDesc')}>
      <Button type="button" variant="outline" onClick={() => setIsAdding(true)}>
        <Plus />
        {translator('Settings.addCategory')}
      </Button>
      {isAdding && (
        <ProductCategoryFormDialog onAdded={onAdded} onClose={() => setIsAdding(false)} />
      )}
    </Field>
  );
}
