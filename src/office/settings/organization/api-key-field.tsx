import { useQueryClient } from '@tanstack/react-query';
import { Eye, EyeOff } from 'lucide-react';
import { useState } from 'react';
import { queryKeys } from '../../../data/query-keys';
import { useTranslator } from '../../../i18n/language-context';
import { useOrganization } from '../../../session/use-organization';
import { Button } from '../../../ui/button';
import { Input } from '../../../ui/input';
import { Label } from '../../../ui/label';
import { EditButtons } from '../edit-buttons';
import { useSaveSetting } from '../use-save-setting';

const MASK = '••••••••••••';

/** The stored key is never shown, nor its length: only what is being typed can be revealed. */
export function ApiKeyField({ canChange }: { canChange: boolean }) {
  const translator = useTranslator();
  const client = useQueryClient();
  const { currentOrganization } = useOrganization();
  const { mutate, isPending } = useSaveSetting('Hacienda API key');
  const [typed, setTyped] = useState<string | null>(null);
  const [isRevealed, setIsRevealed] = useState(false);
  const isEditing = typed !== null;

  const close = () => {
    setTyped(null);
    setIsRevealed(false);
  };
  const save = () => {
    if (!typed) return close();
    const onSuccess = () => {
      close();
      // Another key may belong to another company.
      const queryKey = queryKeys.companyRegime(currentOrganization?.id ?? '');
      void client.invalidateQueries({ queryKey });
    };
    mutate({ haciendaApiKey: typed }, { onSuccess, onError: () => setTyped('') });
  };
  return (
    <form
      className="grid gap-2"
      onSubmit={(event) => {
        event.preventDefault();
        if (isEditing && !isPending) save();
      }}
    >
      <Label htmlFor="hacienda-api-key">{translator('Settings.haciendaApiKey')}</Label>
      <div className="flex gap-2">
        <Input
          id="hacienda-api-key"
          type={isEditing && !isRevealed ? 'password' : 'text'}
          autoComplete="new-password"
          placeholder={translator('Settings.haciendaApiKeyPlaceholder')}
          value={typed ?? (currentOrganization?.haciendaApiKey ? MASK : '')}
          disabled={!isEditing || isPending}
          onChange={(event) => setTyped(event.target.value)}
        />
        <Button
          type="button"
          variant="outline"
          size="icon"
          aria-label={translator('Sales.show')}
          aria-pressed={isRevealed}
          disabled={!isEditing}
          onClick={() => setIsRevealed(!isRevealed)}
        >
          {isRevealed ? <EyeOff /> : <Eye />}
        </Button>
        <EditButtons
          isEditing={isEditing}
          isSaving={isPending}
          canEdit={canChange}
          onEdit={() => setTyped('')}
          onCancel={close}
        />
      </div>
    </form>
  );
}
