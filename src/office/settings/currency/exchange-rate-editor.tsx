import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Input } from '../../../ui/input';
import { Label } from '../../../ui/label';
import { EditButtons } from '../edit-buttons';
import { useExchangeRate } from './exchange-rate';
import { ExchangeRateDialog } from './exchange-rate-dialog';

type ExchangeRateEditorProps = {
  /** 0 when nobody set it. */
  exchangeRate: number;
  isSaving: boolean;
  onSave: (exchangeRate: number) => void;
};

export function ExchangeRateEditor({ exchangeRate, isSaving, onSave }: ExchangeRateEditorProps) {
  const translator = useTranslator();
  const { rate } = useExchangeRate();
  const [typed, setTyped] = useState<number | null>(null);
  const isEditing = typed !== null;

  return (
    <form
      className="grid gap-2"
      onSubmit={(event) => {
        event.preventDefault();
        if (!isEditing) return;
        onSave(typed);
        setTyped(null);
      }}
    >
      <Label htmlFor="exchange-rate">$1 {translator('Settings.equals')}</Label>
      <div className="flex flex-wrap gap-2">
        <Input
          id="exchange-rate"
          type="number"
          min={0}
          hideZero
          className="w-28 text-right"
          placeholder={String(rate?.sale ?? 500)}
          value={typed ?? exchangeRate}
          onValueChange={setTyped}
          disabled={!isEditing}
        />
        <EditButtons
          isEditing={isEditing}
          canEdit={!isSaving}
          onEdit={() => setTyped(exchangeRate)}
          onCancel={() => setTyped(null)}
        />
        <ExchangeRateDialog />
      </div>
      {exchangeRate === 0 && (
        <p className="font-medium text-sm text-warning">{translator('Tabs.noExchangeRate')}</p>
      )}
    </form>
  );
}
