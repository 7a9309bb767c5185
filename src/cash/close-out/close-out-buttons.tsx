import { Printer } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Spinner } from '../../ui/spinner';

type CountingButtonsProps = {
  submitLabel: string;
  canSubmit: boolean;
  isProcessing: boolean;
  onSubmit: () => void;
  onCancel?: () => void;
};

/** While somebody counts. */
export function CountingButtons(props: CountingButtonsProps) {
  const { submitLabel, canSubmit, isProcessing, onSubmit, onCancel } = props;
  const translator = useTranslator();
  return (
    <div className="grid gap-2">
      <Button size="lg" disabled={!canSubmit || isProcessing} onClick={onSubmit}>
        {isProcessing && <Spinner />}
        {submitLabel}
      </Button>
      {onCancel && (
        <Button variant="outline" disabled={isProcessing} onClick={onCancel}>
          {translator('Global.cancel')}
        </Button>
      )}
    </div>
  );
}

type RecordButtonsProps = { isProcessing: boolean; onEdit?: () => void; onReprint?: () => void };

/** For a count that is recorded. */
export function RecordButtons({ isProcessing, onEdit, onReprint }: RecordButtonsProps) {
  const translator = useTranslator();
  if (!onEdit && !onReprint) return null;
  return (
    <div className="grid gap-2">
      {onEdit && (
        <Button variant="outline" onClick={onEdit}>
          {translator('Cash.editBalanceRecord')}
        </Button>
      )}
      {onReprint && (
        <Button variant="outline" disabled={isProcessing} onClick={onReprint}>
          {isProcessing ? <Spinner /> : <Printer />}
          {translator('Cash.reprintBalance')}
        </Button>
      )}
    </div>
  );
}
