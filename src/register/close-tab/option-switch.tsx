import { type ReactNode, useId } from 'react';
import { Switch } from '../../ui/switch';

type OptionSwitchProps = {
  label: string;
  description: string;
  checked: boolean;
  onCheckedChange: (checked: boolean) => void;
  disabled?: boolean;
  /** What the choice asks for once it is on. */
  children?: ReactNode;
};

/** Something about this payment that most payments do without. */
export function OptionSwitch({ label, description, children, ...control }: OptionSwitchProps) {
  const id = useId();
  return (
    <div className="flex min-h-11 flex-wrap items-center gap-x-3 gap-y-2 py-1.5">
      <label htmlFor={id} title={description} className="min-w-0 flex-1 text-sm">
        {label}
      </label>
      {children}
      <Switch id={id} aria-description={description} {...control} />
    </div>
  );
}
