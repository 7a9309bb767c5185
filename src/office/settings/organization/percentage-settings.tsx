import { Pencil } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import type { TranslationKey } from '../../../i18n/translate';
import { usePermissions } from '../../../session/use-permissions';
import { Button } from '../../../ui/button';
import { SettingRow } from '../../../ui/setting-row';
import { Switch } from '../../../ui/switch';
import { SettingGroup } from '../setting-group';
import { PercentageSettingEditor } from './percentage-setting-editor';
import { SettingsSwitch } from './settings-switch';
import { type PercentageOptions, usePercentageSetting } from './use-percentage-setting';

const SERVICE_CHARGE = {
  settingKey: 'serviceCharge',
  rateKey: 'serviceChargeRate',
  defaultRate: 10,
  maxRate: 30,
} as const;

const IVA = { settingKey: 'iva', rateKey: 'ivaRate', defaultRate: 13, maxRate: 100 } as const;

export const ServiceChargeSetting = () => <PercentageSetting options={SERVICE_CHARGE} />;

export const IvaSetting = () => (
  <PercentageSetting options={IVA}>
    <SettingsSwitch
      settingKey="showIvaLabels"
      whenAbsent={true}
      label="iva.showLabels"
      note="iva.showLabelsDesc"
    />
  </PercentageSetting>
);

type PercentageSettingProps = {
  options: PercentageOptions;
  /** Shown while the charge is on. */
  children?: ReactNode;
};

function PercentageSetting({ options, children }: PercentageSettingProps) {
  const translator = useTranslator();
  const { isAdminOrManager } = usePermissions();
  const setting = usePercentageSetting(options);
  const { settingKey } = options;
  const text = (key: 'title' | 'enable' | 'currentRate') =>
    translator(`${settingKey}.${key}` as TranslationKey);
  const canChange = isAdminOrManager() && !setting.isUpdating;

  if (setting.isEditing) {
    return (
      <SettingGroup title={text('title')}>
        <PercentageSettingEditor settingKey={settingKey} setting={setting} />
      </SettingGroup>
    );
  }
  return (
    <SettingGroup title={text('title')}>
      <SettingRow
        id={settingKey}
        label={text('enable')}
        note={setting.enabled && `${text('currentRate')}: ${setting.rate}%`}
      >
        {setting.enabled && (
          <Button
            variant="ghost"
            size="icon"
            aria-label={translator('Settings.edit')}
            disabled={!canChange}
            onClick={() => setting.handleToggleClick(true)}
          >
            <Pencil />
          </Button>
        )}
        <Switch
          id={settingKey}
          checked={setting.enabled}
          disabled={!canChange}
          onCheckedChange={setting.handleToggleClick}
        />
      </SettingRow>
      {setting.enabled && children}
    </SettingGroup>
  );
}
