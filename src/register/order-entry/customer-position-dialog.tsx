/*
 * Edits the guest's seat number on an order line as text, and turns it into a number only when it
 * is saved. Both the dialog's confirmation and the keypad's accept go through the same save.
 */
import { useState } from 'react';
import { AmountField } from '../../catalog/amounts/amount-field';
import { useTranslator } from '../../i18n/language-context';
import type { OrderLine } from '../../tabs/order-line';
import { LineDialog } from './line-dialog';

type CustomerPositionDialogProps = {
  line: OrderLine;
  onClose: () => void;
  /** None when the seat is taken off the line. */
  onSave: (lineId: string, customerPosition?: number) => void;
};

/** Asks for which guest at the table a line is. */
export function CustomerPositionDialog({ line, onClose, onSave }: CustomerPositionDialogProps) {
  const translator = useTranslator();
  const [text, setText] = useState(String(line.customerPosition ?? ''));
  const title = translator('ProductsCatalog.customerPositionTitle');
  // An empty field and 0 both become 0, which is passed on as undefined and takes the seat off;
  // "3" is passed on as 3.
  const save = (seat: string) => onSave(line.id, Number(seat) || undefined);
  return (
    <LineDialog
      title={title}
      description={<span className="line-clamp-2">{line.product.name}</span>}
      onClose={onClose}
      onConfirm={() => save(text)}
    >
      <AmountField
        autoFocus
        aria-label={title}
        className="text-center text-lg"
        mode="unit"
        text={text}
        onTextChange={setText}
        onKeypadAccept={(seat) => {
          // Uses the text that the keypad hands over, not the state. LineDialog closes only after
          // its own confirmation, so this path closes by itself.
          save(seat);
          onClose();
        }}
      />
    </LineDialog>
  );
}
