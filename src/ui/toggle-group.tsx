import { cva, type VariantProps } from 'class-variance-authority';
import * as ToggleGroupPrimitive from 'radix-ui/toggle-group';
import { type ComponentProps, createContext, use } from 'react';
import { cn } from './cn';
import { saveOnEnter } from './on-enter';

export const toggleVariants = cva(
  'touch-area relative inline-flex items-center justify-center gap-2 rounded-md font-medium text-sm hover:bg-muted hover:text-muted-foreground disabled:pointer-events-none disabled:opacity-50 data-[state=on]:bg-primary/12 data-[state=on]:text-primary [&_svg]:size-4',
  {
    variants: {
      variant: {
        default: 'bg-transparent',
        outline:
          'border border-input bg-transparent hover:bg-accent hover:text-accent-foreground data-[state=on]:border-primary',
      },
      size: { default: 'h-control px-3', sm: 'h-9 px-2.5', lg: 'h-11 px-5' },
    },
    defaultVariants: { variant: 'default', size: 'default' },
  },
);

type ToggleLook = VariantProps<typeof toggleVariants>;

const GroupLook = createContext<ToggleLook>({});

export function ToggleGroup({
  className,
  variant,
  size,
  ...props
}: ComponentProps<typeof ToggleGroupPrimitive.Root> & ToggleLook) {
  return (
    <GroupLook value={{ variant, size }}>
      <ToggleGroupPrimitive.Root
        className={cn('flex items-center justify-center gap-1', className)}
        onKeyDown={saveOnEnter}
        {...props}
      />
    </GroupLook>
  );
}

export function ToggleGroupItem({
  className,
  variant,
  size,
  ...props
}: ComponentProps<typeof ToggleGroupPrimitive.Item> & ToggleLook) {
  const group = use(GroupLook);
  return (
    <ToggleGroupPrimitive.Item
      className={cn(
        toggleVariants({ variant: group.variant ?? variant, size: group.size ?? size }),
        className,
      )}
      {...props}
    />
  );
}
