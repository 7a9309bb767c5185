import { useTranslator } from '../../../i18n/language-context';
import { useSimplifiedRegime } from '../../../sales/invoicing/use-simplified-regime';
import { useOrganization } from '../../../session/use-organization';
import { usePermissions } from '../../../session/use-permissions';
import { Checkbox } from '../../../ui/checkbox';
import { notify } from '../../../ui/notify';
import { SettingRow } from '../../../ui/setting-row';
import { Spinner } from '../../../ui/spinner';
import { Switch } from '../../../ui/switch';
import { SettingGroup } from '../setting-group';
import { useSaveSetting } from '../use-save-setting';
import { ApiKeyField } from './api-key-field';

export function ElectronicInvoiceSetting() {
  const translator = useTranslator();
  const { isAdminOrManager } = usePermissions();
  const { currentOrganization } = useOrganization();
  const { mutate, isPending } = useSaveSetting('digital invoices enabled setting');
  const isEnabled = currentOrganization?.digitalInvoicesEnabled ?? false;
  return (
    <SettingGroup title={translator('Settings.digitalInvoiceConfiguration')}>
      <SettingRow
        id="digital-invoices"
        label={translator('Settings.enableDigitalInvoiceConfiguration')}
        note={translator('Settings.digitalInvoiceConfigurationDescription')}
      >
        {isPending && <Spinner />}
        <Switch
          id="digital-invoices"
          aria-describedby="digital-invoices-note"
          checked={isEnabled}
          disabled={isPending || !isAdminOrManager()}
          onCheckedChange={(isOn) => mutate({ digitalInvoicesEnabled: isOn })}
        />
      </SettingRow>
      {isEnabled && (
        <>
          <RegimeChoice canChange={isAdminOrManager()} />
          <ApiKeyField canChange={isAdminOrManager()} />
        </>
      )}
    </SettingGroup>
  );
}

const REGIMES = [
  {
    id: 'simplified-regime',
    isSimplified: true,
    label: 'Settings.simplifiedRegime',
    note: 'Settings.simplifiedRegimeDescription',
  },
  {
    id: 'traditional-regime',
    isSimplified: false,
    label: 'Settings.traditionalRegime',
    note: 'Settings.traditionalRegimeDescription',
  },
] as const;

function RegimeChoice({ canChange }: { canChange: boolean }) {
  const translator = useTranslator();
  const { isSimplifiedRegime, isUpdating, updateSimplifiedRegime } = useSimplifiedRegime();
  return (
    <div className="grid gap-3">
      {REGIMES.map(({ id, isSimplified, label, note }) => (
        <div key={id} className="rounded-md border bg-muted/60 p-3">
          <SettingRow id={id} label={translator(label)} note={translator(note)}>
            {isUpdating && <Spinner />}
            <Checkbox
              id={id}
              aria-describedby={`${id}-note`}
              checked={isSimplifiedRegime === isSimplified}
              disabled={!canChange || isUpdating}
              onCheckedChange={(isTicked) => {
                // One of the two always holds.
                if (isTicked !== true) return;
                void updateSimplifiedRegime(isSimplified).then((isSaved) => {
                  if (!isSaved) notify.error(translator('Errors.unexpectedError'));
                });
              }}
            />
          </SettingRow>
        </div>
      ))}
    </div>
  );
}
