/*
 * Makes a panel that slides in from an edge of the screen, built on the Radix dialog. Sheet holds
 * the open state, and SheetContent draws the backdrop, the panel and its close button through a
 * portal. The side chosen there selects position, border and slide direction together from
 * sheetVariants. Header, footer, title and description are styled parts to place inside.
 */
import { cva, type VariantProps } from 'class-variance-authority';
import { X } from 'lucide-react';
import * as DialogPrimitive from 'radix-ui/dialog';
import type { ComponentProps } from 'react';
import { useTranslator } from '../i18n/language-context';
import { cn } from './cn';
import { withFocusReturn } from './focus-return';
import { backdrop, overlayFooter, overlayHeader } from './overlay';
import { styled } from './styled';
import { withTapShield } from './tap-shield';

export const Sheet = withTapShield(DialogPrimitive.Root);
export const SheetTrigger = DialogPrimitive.Trigger;
export const SheetPortal = DialogPrimitive.Portal;

/**
 * SheetContent uses this wrapped content, not the plain Radix one.
 */
const Content = withFocusReturn(DialogPrimitive.Content);

/**
 * Each side slides out to the edge it came from. Top and bottom span the width and grow with their
 * content up to the screen height; left and right span the height below top-banner and take three
 * quarters of the width, up to a limit from the sm breakpoint on.
 */
export const sheetVariants = cva(
  'fixed z-50 flex flex-col gap-4 overflow-y-auto bg-background p-6 shadow-lg outline-none data-[state=closed]:animate-out data-[state=open]:animate-in data-[state=closed]:duration-150 data-[state=open]:duration-200',
  {
    variants: {
      side: {
        top: 'inset-x-0 top-banner max-h-dvh border-b data-[state=closed]:slide-out-to-top data-[state=open]:slide-in-from-top',
        bottom:
          'inset-x-0 bottom-0 max-h-dvh border-t data-[state=closed]:slide-out-to-bottom data-[state=open]:slide-in-from-bottom',
        left: 'top-banner bottom-0 left-0 w-3/4 border-r data-[state=closed]:slide-out-to-left data-[state=open]:slide-in-from-left sm:max-w-sm',
        right:
          'top-banner right-0 bottom-0 w-3/4 border-l data-[state=closed]:slide-out-to-right data-[state=open]:slide-in-from-right sm:max-w-sm',
      },
    },
    defaultVariants: { side: 'right' },
  },
);

export function SheetContent({
  side = 'right',
  className,
  children,
  ...props
}: ComponentProps<typeof DialogPrimitive.Content> & VariantProps<typeof sheetVariants>) {
  const translator = useTranslator();
  // The backdrop's 150 ms equal the panel's closing time, so both can leave together. The close
  // button comes after the children, hence last in the tab order, and its hidden text names the
  // bare icon.
  return (
    <SheetPortal>
      <DialogPrimitive.Overlay className={cn(backdrop, 'duration-150')} />
      <Content className={cn(sheetVariants({ side }), className)} {...props}>
        {children}
        <DialogPrimitive.Close className="touch-area absolute top-2 right-4 grid size-9 place-items-center rounded-md border opacity-90 transition-opacity hover:opacity-100">
          <X className="size-4" />
          <span className="sr-only">{translator('Global.close')}</span>
        </DialogPrimitive.Close>
      </Content>
    </SheetPortal>
  );
}

export const SheetHeader = styled('div', `${overlayHeader} gap-2`, 'SheetHeader');
export const SheetFooter = styled('div', overlayFooter, 'SheetFooter');
/**
 * Radix names the dialog for screen readers by this title, so a sheet needs one even where its
 * heading seems plain.
 */
export const SheetTitle = styled(DialogPrimitive.Title, 'font-semibold text-foreground text-lg');
export const SheetDescription = styled(
  DialogPrimitive.Description,
  'text-muted-foreground text-sm',
);
