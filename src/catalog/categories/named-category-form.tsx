/*
 * A dialog for adding a named category or renaming one, used for both kinds of list. The kind
 * supplies the wording and the writes, and the presence of a category decides between creating and
 * updating. The dialog closes after a successful write; after a failed one it stays open with the
 * text.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { generateUuid } from '../../platform/uuid';
import { FormDialog } from '../../ui/form-dialog';
import { SaveButtons } from '../../ui/save-buttons';
import { LimitedText } from '../articles/limited-text';
import type { NamedCategory } from './named-categories-service';
import type { NamedCategoryKind } from './named-category-kinds';
import { useNamedCategoryWrites } from './use-named-category-writes';

const NAMED_CATEGORY_NAME_MAX_LENGTH = 100;

type NamedCategoryFormProps = {
  kind: NamedCategoryKind;
  /** None for a new one. */
  category?: NamedCategory;
  onClose: () => void;
};

export function NamedCategoryForm({ kind, category, onClose }: NamedCategoryFormProps) {
  const translator = useTranslator();
  const { createCategory, updateCategory } = useNamedCategoryWrites(kind);
  // Made once, on the first render, so a create sent again after a failure carries the same id and
  // cannot add a second category.
  const [id] = useState(() => category?.id ?? generateUuid());
  const [text, setText] = useState(category?.name ?? '');
  const { labels } = kind;
  const name = text.trim();
  // Counted after trimming: 100 letters and a trailing space still pass, spaces alone do not.
  const canSave = name !== '' && name.length <= NAMED_CATEGORY_NAME_MAX_LENGTH;
  const isSaving = createCategory.isPending || updateCategory.isPending;

  const save = () => {
    // Submitting the form lands here whatever the button shows, so the conditions are checked
    // again.
    if (!canSave || isSaving) return;
    (category ? updateCategory : createCategory).mutate({ id, name }, { onSuccess: onClose });
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator(category ? 'Global.edit' : labels.add)}
      description={translator(labels.formDescription)}
      onSubmit={save}
      footer={
        <SaveButtons
          label={translator('Global.save')}
          canSave={canSave}
          isSaving={isSaving}
          onCancel={onClose}
        />
      }
    >
      <LimitedText
        id="category-name"
        label={translator(labels.name)}
        placeholder={translator(labels.namePlaceholder)}
        value={text}
        onChange={setText}
        maxLength={NAMED_CATEGORY_NAME_MAX_LENGTH}
      />
    </FormDialog>
  );
}
