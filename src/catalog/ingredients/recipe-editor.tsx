/*
 * Joins an ingredient picker and the table of chosen lines into one controlled editor. It keeps no
 * state: a pick appends a line with quantity 1, edits in the table leave through the same
 * onChange, and the caller must pass the new lines back in.
 */
import { IngredientPicker } from './ingredient-picker';
import { type RecipeDraftLine, toDraftLine } from './recipe-draft';
import { RecipeLinesTable } from './recipe-lines-table';

type RecipeEditorProps = {
  id: string;
  lines: RecipeDraftLine[];
  onChange: (lines: RecipeDraftLine[]) => void;
  required?: boolean;
  disabled?: boolean;
};

export const RecipeEditor = ({ id, lines, onChange, required, disabled }: RecipeEditorProps) => (
  <div className="grid gap-4">
    <IngredientPicker
      id={id}
      chosenIds={lines.map(({ ingredientId }) => ingredientId)}
      onPick={(ingredient) => onChange([...lines, toDraftLine(ingredient)])}
      required={required}
      disabled={disabled}
    />
    <RecipeLinesTable lines={lines} onChange={onChange} disabled={disabled} />
  </div>
);
