/*
 * Gives the parts of cmdk's command menu the look of this program's lists. Most are a primitive
 * paired with its classes; the input alone is a component, because it adds an icon and a bordered
 * row around the field. Filtering and keyboard selection stay with the primitives.
 */
import { Command as CommandPrimitive } from 'cmdk';
import { Search } from 'lucide-react';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { listRow } from './floating';
import { styled } from './styled';

export const Command = styled(
  CommandPrimitive,
  'flex size-full flex-col overflow-hidden rounded-md bg-popover text-popover-foreground',
);

export function CommandInput({
  className,
  ...props
}: ComponentProps<typeof CommandPrimitive.Input>) {
  return (
    <div className="flex items-center gap-2 border-b px-3">
      <Search className="size-4 shrink-0 opacity-50" />
      <CommandPrimitive.Input
        className={cn(
          'h-11 w-full bg-transparent text-sm outline-none placeholder:text-muted-foreground disabled:cursor-not-allowed disabled:opacity-50',
          className,
        )}
        {...props}
      />
    </div>
  );
}

export const CommandList = styled(CommandPrimitive.List, 'max-h-[300px] overflow-y-auto');
export const CommandEmpty = styled(CommandPrimitive.Empty, 'py-6 text-center text-sm');
export const CommandGroup = styled(
  CommandPrimitive.Group,
  'p-1 [&_[cmdk-group-heading]]:px-2 [&_[cmdk-group-heading]]:py-1.5 [&_[cmdk-group-heading]]:font-medium [&_[cmdk-group-heading]]:text-muted-foreground [&_[cmdk-group-heading]]:text-xs',
);
/**
 * A plain data-disabled: variant matches even the text "false", so the first two classes restore
 * what it would dim. Only the =true variants then disable a row, and the order of the merge lets
 * them follow listRow.
 */
export const CommandItem = styled(
  CommandPrimitive.Item,
  cn(
    listRow,
    // This primitive always writes the attribute, as a text.
    'data-disabled:pointer-events-auto data-disabled:opacity-100 data-[disabled=true]:pointer-events-none data-[selected=true]:bg-accent data-[selected=true]:text-accent-foreground data-[disabled=true]:opacity-50',
  ),
);
