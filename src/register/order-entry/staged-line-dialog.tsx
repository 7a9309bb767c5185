/*
 * Opens the dialog for the weight, the seat or the notes of one staged line and saves the answer
 * to the store. The caller passes only the line's id; the line itself is read from the store, so
 * the dialog works with its current state.
 */
import { CustomerPositionDialog } from './customer-position-dialog';
import { QuantityDialog } from './quantity-dialog';
import { StagedNotesDialog } from './staged-notes-dialog';
import { useStagedProductsStore } from './staged-products-store';

export type LineQuestion = { lineId: string; about: 'weight' | 'seat' | 'notes' };

/**
 * Taken once at load, so the store must not replace these functions later.
 */
const { setWeight, updateNotes, updateCustomerPosition } = useStagedProductsStore.getState();

/** Asks for one thing about a staged line. */
export function StagedLineDialog({
  lineId,
  about,
  onClose,
}: LineQuestion & { onClose: () => void }) {
  const line = useStagedProductsStore((state) =>
    state.stagedProducts.find(({ id }) => id === lineId),
  );
  // Once the line is no longer staged, the dialog disappears by itself.
  if (!line) return null;
  switch (about) {
    case 'weight':
      return (
        <QuantityDialog
          isWeighed
          productName={line.product.name}
          amount={line.weightKg ?? 0}
          onClose={onClose}
          onConfirm={(kg) => setWeight(lineId, kg)}
        />
      );
    case 'seat':
      return (
        <CustomerPositionDialog line={line} onClose={onClose} onSave={updateCustomerPosition} />
      );
    case 'notes':
      return <StagedNotesDialog line={line} onClose={onClose} onSave={updateNotes} />;
  }
}
