import { SegmentedControl } from '../../ui/segmented-control';

type ModeControlProps<Mode extends string> = {
  label: string;
  modes: Partial<Record<Mode, string>>;
  value: Mode;
  onChange: (mode: Mode) => void;
  className?: string;
};

/** One of a few ways to look at the same; the chosen one can't be let go. */
export const ModeControl = <Mode extends string>({
  label,
  modes,
  value,
  onChange,
  className,
}: ModeControlProps<Mode>) => (
  <SegmentedControl.Root
    aria-label={label}
    className={className}
    value={value}
    onValueChange={(mode) => mode && onChange(mode as Mode)}
  >
    {Object.entries<string | undefined>(modes).map(([mode, text]) => (
      <SegmentedControl.Item key={mode} value={mode}>
        {text}
      </SegmentedControl.Item>
    ))}
  </SegmentedControl.Root>
);
