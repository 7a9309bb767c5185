import type { ComponentProps } from 'react';
import { SettingRow } from './setting-row';
import { Switch } from './switch';

type SwitchRowProps = Omit<ComponentProps<typeof SettingRow>, 'children'> &
  Pick<ComponentProps<typeof Switch>, 'checked' | 'disabled' | 'autoFocus' | 'onCheckedChange'>;

/** A setting that is on or off. */
export const SwitchRow = ({ id, label, note, ...control }: SwitchRowProps) => (
  <SettingRow id={id} label={label} note={note}>
    <Switch id={id} aria-describedby={note ? `${id}-note` : undefined} {...control} />
  </SettingRow>
);
