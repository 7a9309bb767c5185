import { useLanguage } from '../../i18n/language-context';
import type { Language } from '../../i18n/languages';
import { notify } from '../../ui/notify';
import { Panel } from '../../ui/panel';
import { SegmentedControl } from '../../ui/segmented-control';

export function PreferencesCard() {
  const { translator } = useLanguage();
  return (
    <Panel description={translator('Settings.userPreferencesDesc')}>
      <LanguagePreference />
    </Panel>
  );
}

function LanguagePreference() {
  const { userLanguage, setUserLanguage, translator } = useLanguage();
  const choose = async (language: string) => {
    if (!language) return;
    try {
      await setUserLanguage(language as Language);
    } catch (error) {
      console.error('The language could not be fetched:', error);
      notify.error(translator('Errors.unexpectedError'));
    }
  };
  return (
    <div className="flex flex-wrap items-center justify-between gap-3">
      <span id="app-language" className="font-medium text-sm">
        {translator('Settings.appLanguage')}
      </span>
      <SegmentedControl.Root
        aria-labelledby="app-language"
        value={userLanguage}
        onValueChange={choose}
      >
        <SegmentedControl.Item value="en">{translator('Settings.english')}</SegmentedControl.Item>
        <SegmentedControl.Item value="es">{translator('Settings.spanish')}</SegmentedControl.Item>
      </SegmentedControl.Root>
    </div>
  );
}
