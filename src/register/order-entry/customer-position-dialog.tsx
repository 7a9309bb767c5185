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
  return (
    <LineDialog
      title={title}
      description={<span className="line-clamp-2">{line.product.name}</span>}
      onClose={onClose}
      onConfirm={() => onSave(line.id, Number(text) || undefined)}
    >
      <AmountField
        autoFocus
        aria-label={title}
        className="text-center text-lg"
        mode="unit"
        text={text}
        onTextChange={setText}
      />
    </LineDialog>
  );
}
