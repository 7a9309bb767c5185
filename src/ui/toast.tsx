import { cva, type VariantProps } from 'class-variance-authority';
import { X } from 'lucide-react';
import * as ToastPrimitive from 'radix-ui/toast';
import type { ComponentProps } from 'react';
import { cn } from './cn';
import { styled } from './styled';

export const toastVariants = cva(
  'group pointer-events-auto relative flex w-full items-center justify-between gap-4 overflow-hidden rounded-md border p-4 pr-8 shadow-lg duration-150 data-[state=closed]:slide-out-to-right-full data-[state=closed]:fade-out-80 data-[state=open]:slide-in-from-top-full data-[state=closed]:animate-out data-[state=open]:animate-in data-[swipe=cancel]:translate-x-0 data-[swipe=end]:translate-x-(--radix-toast-swipe-end-x) data-[swipe=move]:translate-x-(--radix-toast-swipe-move-x) data-[swipe=cancel]:transition-transform sm:data-[state=open]:slide-in-from-bottom-full',
  {
    variants: {
      variant: {
        default: 'bg-background text-foreground',
        destructive: 'destructive border-destructive bg-destructive text-destructive-foreground',
      },
    },
    defaultVariants: { variant: 'default' },
  },
);

export function Toast({
  className,
  variant,
  ...props
}: ComponentProps<typeof ToastPrimitive.Root> & VariantProps<typeof toastVariants>) {
  return <ToastPrimitive.Root className={cn(toastVariants({ variant }), className)} {...props} />;
}

export const ToastViewport = styled(
  ToastPrimitive.Viewport,
  'pointer-events-none fixed top-0 z-100 flex max-h-screen w-full flex-col-reverse gap-2 p-4 outline-none sm:top-auto sm:right-0 sm:bottom-0 sm:flex-col md:max-w-[420px]',
);

export const ToastAction = styled(
  ToastPrimitive.Action,
  'relative touch-area inline-flex h-8 shrink-0 items-center justify-center rounded-md border px-3 font-medium text-sm hover:bg-secondary disabled:pointer-events-none disabled:opacity-50 group-[.destructive]:border-current/40 group-[.destructive]:hover:bg-destructive-foreground group-[.destructive]:hover:text-destructive',
);

export function ToastClose({ className, ...props }: ComponentProps<typeof ToastPrimitive.Close>) {
  return (
    <ToastPrimitive.Close
      toast-close=""
      className={cn(
        'touch-area absolute top-2 right-2 rounded-md p-1 text-muted-foreground hover:text-foreground group-[.destructive]:text-destructive-foreground',
        className,
      )}
      {...props}
    >
      <X className="size-4" />
      <span className="sr-only">Close</span>
    </ToastPrimitive.Close>
  );
}

export const ToastTitle = styled(ToastPrimitive.Title, 'font-semibold text-sm');
export const ToastDescription = styled(ToastPrimitive.Description, 'text-sm opacity-90');
