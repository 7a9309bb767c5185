import { useTranslator } from '../../../i18n/language-context';
import type { TranslationKey } from '../../../i18n/translate';
import { Button } from '../../../ui/button';
import { Input } from '../../../ui/input';
import { Label } from '../../../ui/label';
import { SwitchRow } from '../../../ui/switch-row';
import { MenuPriceChange } from './menu-price-change';
import type { PercentageOptions, usePercentageSetting } from './use-percentage-setting';

type PercentageSettingEditorProps = {
  settingKey: PercentageOptions['settingKey'];
  setting: ReturnType<typeof usePercentageSetting>;
};

export function PercentageSettingEditor({ settingKey, setting }: PercentageSettingEditorProps) {
  const translator = useTranslator();
  const text = (key: 'enable' | 'rate' | 'rateHelper') =>
    translator(`${settingKey}.${key}` as TranslationKey);
  return (
    <form
      className="rounded-md border bg-muted/60 p-3"
      onSubmit={(event) => {
        event.preventDefault();
        setting.handleConfirm();
      }}
    >
      <fieldset disabled={setting.isUpdating} className="grid gap-3">
        <SwitchRow
          id={settingKey}
          label={text('enable')}
          // It takes the place of the one that was tapped, so that Enter saves.
          autoFocus
          checked={setting.tempEnabled}
          disabled={setting.isUpdating}
          onCheckedChange={setting.setTempEnabled}
        />
        {setting.tempEnabled && (
          <div className="grid gap-2">
            <Label htmlFor={`${settingKey}-rate`}>{text('rate')} (%)</Label>
            <div className="flex items-center gap-2">
              <Input
                id={`${settingKey}-rate`}
                aria-describedby={`${settingKey}-rate-help`}
                type="number"
                // Saving applies the upper bound: with one here, Enter after "150" would save the 15 before it.
                min={0}
                className="w-28 text-right"
                value={setting.tempRate}
                onValueChange={setting.setTempRate}
              />
              %
            </div>
            <p id={`${settingKey}-rate-help`} className="text-muted-foreground text-xs">
              {text('rateHelper')}
            </p>
          </div>
        )}
        <MenuPriceChange rates={{ [`${settingKey}Rate`]: setting.newRate }} />
        <div className="flex gap-2">
          <Button type="submit">{translator('Global.save')}</Button>
          <Button type="button" variant="outline" onClick={setting.handleCancel}>
            {translator('Global.cancel')}
          </Button>
        </div>
      </fieldset>
    </form>
  );
}
