import { useTranslator } from '../../../i18n/language-context';
import { useOrganization } from '../../../session/use-organization';
import { usePermissions } from '../../../session/use-permissions';
import { SegmentedControl } from '../../../ui/segmented-control';
import { SettingGroup } from '../setting-group';
import { useSaveSetting } from '../use-save-setting';

/** Guests get their receipts in one language, whatever the screens speak. */
export function InvoiceLanguageSetting() {
  const translator = useTranslator();
  const { isAdminOrManager } = usePermissions();
  const { currentOrganization } = useOrganization();
  const { mutate, isPending } = useSaveSetting('invoice language');
  return (
    <SettingGroup title={translator('Invoices.invoiceLanguage')}>
      <SegmentedControl.Root
        className="w-fit"
        aria-label={translator('Invoices.invoiceLanguage')}
        value={currentOrganization?.settings.invoiceLanguage || 'es'}
        disabled={isPending || !isAdminOrManager()}
        onValueChange={(language) => {
          if (language === 'es' || language === 'en') {
            mutate({ settings: { invoiceLanguage: language } });
          }
        }}
      >
        <SegmentedControl.Item value="es">{translator('Invoices.spanish')}</SegmentedControl.Item>
        <SegmentedControl.Item value="en">{translator('Invoices.english')}</SegmentedControl.Item>
      </SegmentedControl.Root>
      <p className="text-muted-foreground text-sm">
        {translator(isPending ? 'Invoices.updatingLanguage' : 'Invoices.invoiceLanguageDesc')}
      </p>
    </SettingGroup>
  );
}
