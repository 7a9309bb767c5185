import { useTranslator } from '../../../i18n/language-context';
import type { TranslationKey } from '../../../i18n/translate';
import type { OrganizationSettings } from '../../../session/organization';
import { useOrganization } from '../../../session/use-organization';
import { usePermissions } from '../../../session/use-permissions';
import { SwitchRow } from '../../../ui/switch-row';
import { useSaveSetting } from '../use-save-setting';

type SwitchKey = {
  [Key in keyof OrganizationSettings]-?: boolean extends OrganizationSettings[Key] ? Key : never;
}[keyof OrganizationSettings];

type SettingsSwitchProps = {
  settingKey: SwitchKey;
  whenAbsent: boolean;
  label: TranslationKey;
  note: TranslationKey;
  /** Shown when it could not be saved. */
  failure?: TranslationKey;
};

/** One switch of the organization's settings, saved as it is pressed. */
export function SettingsSwitch({
  settingKey,
  whenAbsent,
  label,
  note,
  failure,
}: SettingsSwitchProps) {
  const translator = useTranslator();
  const { isAdminOrManager } = usePermissions();
  const { currentOrganization, isUpdatingOrganization } = useOrganization();
  const { mutate, variables, isPending } = useSaveSetting(`${settingKey} setting`, failure);
  const stored = currentOrganization?.settings[settingKey] ?? whenAbsent;
  const wanted = (variables?.settings as OrganizationSettings | undefined)?.[settingKey];

  return (
    <SwitchRow
      id={settingKey}
      label={translator(label)}
      note={translator(note)}
      checked={isPending ? wanted : stored}
      disabled={isUpdatingOrganization || !isAdminOrManager()}
      onCheckedChange={(isOn) => mutate({ settings: { [settingKey]: isOn } })}
    />
  );
}
