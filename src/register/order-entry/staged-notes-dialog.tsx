/*
 * Edits the notes and modifiers of one staged line in a dialog. Both begin as copies of what the
 * line has, and nothing leaves the dialog until it is confirmed. A tap on a modifier button goes
 * one of two ways: on a plain line it changes the list of chosen modifiers and so the price shown,
 * on any other it writes the name into the notes. The buttons are narrowed first to what suits the
 * product and then to the open category tab.
 */
import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { priceWithModifiers } from '../../catalog/amounts/prices';
import type { ModifierChoice, ProductModifier } from '../../catalog/choices/modifier';
import { useModifierCategories, useProductModifiers } from '../../catalog/use-catalog';
import { useTranslator } from '../../i18n/language-context';
import { toggleModifier } from '../../tabs/line-modifiers';
import type { OrderLine } from '../../tabs/order-line';
import { Tabs, TabsButton, TabsContent, TabsList } from '../../ui/tabs';
import { Textarea } from '../../ui/textarea';
import { ChoiceButton } from './choice-button';
import { LineDialog } from './line-dialog';
import { appendWish, availableModifiers, isInModifierTab, modifierTabs } from './line-modifiers';
import { PriceLabel } from './price-label';
import { isPlainLine } from './staged-line';

type StagedNotesDialogProps = {
  line: OrderLine;
  /** The modifiers to begin with. */
  initialCategoryId?: string | null;
  /**
   * Closing without confirming drops the local copies, and the line stays as it was.
   */
  onClose: () => void;
  /** Without a list, the line keeps its modifiers. */
  onSave: (lineId: string, notes: string, modifiers?: ModifierChoice[]) => void;
};

/**
 * What the guest wishes for one line. A plain line takes modifiers with their price; for a bundle,
 * a configured dish or something weighed they are notes to the kitchen.
 */
export function StagedNotesDialog({
  line,
  initialCategoryId,
  onClose,
  onSave,
}: StagedNotesDialogProps) {
  const translator = useTranslator();
  const [notes, setNotes] = useState(line.notes ?? '');
  const [chosen, setChosen] = useState(line.modifiers ?? []);
  // This one test decides where a tap goes, whether a price is shown and what is saved. For a line
  // that is not plain the list is passed as undefined, which changeWishes reads as keeping the
  // line's modifiers; an empty list would take them all off.
  const isPriced = isPlainLine(line);
  const field = useRef<HTMLTextAreaElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the newest wish stays in sight.
  useLayoutEffect(() => {
    // Runs before the browser paints, so the text is not seen jumping. It follows typing as well
    // as the buttons.
    field.current?.scrollTo(0, field.current.scrollHeight);
  }, [notes]);

  // In the notes each tap adds another line: "No ice" followed by a tap on Lemon becomes "No ice",
  // a line break, "● Lemon" and a final line break, so the guest's next wish starts on its own
  // line. Tapping Lemon again writes it twice. The final break is trimmed on saving.
  const pick = ({ id: modifierId, name, price }: ProductModifier) =>
    isPriced
      ? setChosen(toggleModifier(chosen, { modifierId, name, price }))
      : setNotes(appendWish(notes, name));

  return (
    <LineDialog
      className="max-w-2xl"
      title={`${line.product.name} - ${translator('Global.notes')}`}
      description={
        isPriced && (
          <span className="flex flex-wrap justify-between gap-2">
            {translator('ProductsCatalog.modifiersHint')}
            <PriceLabel
              className="font-semibold text-base text-foreground"
              price={priceWithModifiers(line.product, chosen)}
            />
          </span>
        )
      }
      onClose={onClose}
      onConfirm={() => onSave(line.id, notes.trim(), isPriced ? chosen : undefined)}
    >
      <ModifierButtons
        line={line}
        initialCategoryId={initialCategoryId}
        chosen={chosen}
        onPick={pick}
      />
      <Textarea
        ref={field}
        aria-label={translator('Global.notes')}
        placeholder={translator('Global.notes')}
        value={notes}
        onChange={(event) => setNotes(event.target.value)}
      />
    </LineDialog>
  );
}

type ModifierButtonsProps = Pick<StagedNotesDialogProps, 'line' | 'initialCategoryId'> & {
  chosen: ModifierChoice[];
  onPick: (modifier: ProductModifier) => void;
};

function ModifierButtons({ line, initialCategoryId, chosen, onPick }: ModifierButtonsProps) {
  const translator = useTranslator();
  const { productModifiers } = useProductModifiers();
  const { categories, isLoading, error } = useModifierCategories();
  // Begins with the category asked for, which may be missing or hold no modifier for this product.
  // It is only a preference; the tab really shown is worked out below.
  const [lastTabId, setLastTabId] = useState(initialCategoryId);
  const modifiers = useMemo(
    () => availableModifiers(productModifiers, line.product),
    [productModifiers, line.product],
  );
  // Without the categories, every modifier is at hand all the same.
  const tabs = isLoading || error ? [] : modifierTabs(modifiers, categories);
  // Worked out on each render, so a preferred category is still found once the categories have
  // loaded. With tabs a and b, a preference for b opens b and one for c falls back to a. Without
  // tabs the id is undefined, and isInModifierTab then lets every modifier through.
  const { id: tabId } = tabs.find(({ id }) => id === lastTabId) ?? tabs[0] ?? {};
  const isPriced = isPlainLine(line);

  // Has to stay below the hooks, since React needs them called in the same order on every render.
  // The notes field remains usable without any buttons.
  if (modifiers.length === 0) return null;
  const buttons = (
    <div className="grid max-h-[40dvh] grid-cols-2 gap-2 overflow-y-auto sm:grid-cols-3">
      {modifiers
        .filter((modifier) => isInModifierTab(modifier, tabId))
        .map((modifier) => {
          // Compared by id, so two modifiers with the same name stay apart. Only a priced line
          // reports a pressed state; elsewhere a button just adds text and has nothing to be
          // switched off.
          const isChosen = chosen.some(({ modifierId }) => modifierId === modifier.id);
          return (
            <ChoiceButton
              key={modifier.id}
              aria-pressed={isPriced ? isChosen : undefined}
              // All alike: a hand finds them again without looking.
              className="min-h-16 flex-col gap-0.5 px-2 leading-tight"
              onClick={() => onPick(modifier)}
            >
              {modifier.name}
              {isPriced && modifier.price > 0 && (
                <span>
                  +<PriceLabel isBrief price={modifier.price} />
                </span>
              )}
            </ChoiceButton>
          );
        })}
    </div>
  );
  // Reached while the categories load, after they failed, or when no tab results. The buttons then
  // stand without a tab bar and are not narrowed by category.
  if (tabs.length === 0) return buttons;
  return (
    <Tabs value={tabId} onValueChange={setLastTabId} className="grid min-h-0 gap-3">
      <div className="overflow-x-auto">
        <TabsList>
          {tabs.map(({ id, name }) => (
            <TabsButton key={id} value={id}>
              {name ?? translator('Products.modifierCategoryUncategorized')}
            </TabsButton>
          ))}
        </TabsList>
      </div>
      {tabId !== undefined && (
        <TabsContent value={tabId} className="mt-0 min-h-0">
          {buttons}
        </TabsContent>
      )}
    </Tabs>
  );
}
