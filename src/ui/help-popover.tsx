import { Info } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { Button } from './button';
import { Popover, PopoverContent, PopoverTrigger } from './popover';

type HelpPopoverProps = Pick<
  ComponentProps<typeof PopoverContent>,
  'side' | 'align' | 'className'
> & {
  /** What the button is called. */
  label: string;
  icon?: ReactNode;
  children: ReactNode;
};

/** A small button beside a label, and the explanation that it opens. */
export const HelpPopover = ({ label, icon = <Info />, children, ...content }: HelpPopoverProps) => (
  <Popover>
    <PopoverTrigger asChild>
      <Button
        type="button"
        variant="ghost"
        size="icon"
        className="-my-1.5 size-6 text-muted-foreground"
        aria-label={label}
      >
        {icon}
      </Button>
    </PopoverTrigger>
    <PopoverContent {...content}>{children}</PopoverContent>
  </Popover>
);
