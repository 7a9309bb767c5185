import { useTranslator } from '../../../i18n/language-context';
import { Panel } from '../../../ui/panel';
import { CurrencySetting } from '../currency/currency-setting';
import { ElectronicInvoiceSetting } from './electronic-invoice-setting';
import { InvoiceLanguageSetting } from './invoice-language-setting';
import { OrganizationInfoSetting } from './organization-info-setting';
import { IvaSetting, ServiceChargeSetting } from './percentage-settings';
import {
  DispatchCategoriesSetting,
  ExpectedCashSetting,
  SalesSummarySetting,
} from './switch-settings';

export function OrganizationSection() {
  const translator = useTranslator();
  return (
    <Panel description={translator('Settings.configureOrganizationSettings')}>
      <div>
        <SalesSummarySetting />
        <CurrencySetting />
        <ServiceChargeSetting />
        <IvaSetting />
        <ExpectedCashSetting />
        <DispatchCategoriesSetting />
        <InvoiceLanguageSetting />
        <OrganizationInfoSetting />
        <ElectronicInvoiceSetting />
      </div>
    </Panel>
  );
}
