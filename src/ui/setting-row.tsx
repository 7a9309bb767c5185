import type { ReactNode } from 'react';

type SettingRowProps = {
  /** Of the control. The note, if any, is `${id}-note`. */
  id: string;
  label: ReactNode;
  note?: ReactNode;
  /** The switch, or another small control. */
  children: ReactNode;
};

/** A setting: its text at the left, all of it pressable, its control at the right. */
export const SettingRow = ({ id, label, note, children }: SettingRowProps) => (
  <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
    <div className="relative min-w-0 flex-1 basis-52">
      <label
        htmlFor={id}
        className="cursor-pointer font-medium text-sm after:absolute after:inset-0"
      >
        {label}
      </label>
      {note && (
        <p id={`${id}-note`} className="text-muted-foreground text-sm">
          {note}
        </p>
      )}
    </div>
    <div className="ml-auto flex shrink-0 items-center gap-2">{children}</div>
  </div>
);
