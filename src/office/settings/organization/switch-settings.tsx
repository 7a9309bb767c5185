import { useTranslator } from '../../../i18n/language-context';
import { useAuthStore } from '../../../session/auth-store';
import { isSimpleUserOperator } from '../../../session/operator';
import { usePermissions } from '../../../session/use-permissions';
import { SettingGroup } from '../setting-group';
import { SettingsSwitch } from './settings-switch';

export function SalesSummarySetting() {
  const translator = useTranslator();
  return (
    <SettingGroup title={translator('Settings.salesSummaryVisibility')}>
      <SettingsSwitch
        settingKey="allowSalesSummaryVisualization"
        whenAbsent={true}
        label="Settings.allowSalesSummaryVisualization"
        note="Settings.allowSalesSummaryVisualizationDesc"
      />
    </SettingGroup>
  );
}

export function ExpectedCashSetting() {
  const translator = useTranslator();
  if (!useIsManagingMember()) return null;
  return (
    <SettingGroup title={translator('Settings.cashClosing')}>
      <SettingsSwitch
        settingKey="showExpectedCash"
        whenAbsent={true}
        label="Settings.showExpectedCash"
        note="Settings.showExpectedCashDesc"
        failure="Settings.showExpectedCashError"
      />
    </SettingGroup>
  );
}

export function DispatchCategoriesSetting() {
  const translator = useTranslator();
  if (!useIsManagingMember()) return null;
  return (
    <SettingGroup title={translator('Settings.kitchenDispatch')}>
      <SettingsSwitch
        settingKey="showDispatchCategories"
        whenAbsent={false}
        label="Settings.showDispatchCategories"
        note="Settings.showDispatchCategoriesDesc"
        failure="Settings.showDispatchCategoriesError"
      />
    </SettingGroup>
  );
}

function useIsManagingMember() {
  const { isAdminOrManager } = usePermissions();
  const isPinUser = useAuthStore((state) => isSimpleUserOperator(state.activeOperator));
  return !isPinUser && isAdminOrManager();
}
