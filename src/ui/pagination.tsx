/*
 * Supplies the pieces of a page bar: a labelled nav, its list, and buttons that share one look.
 * PaginationPrevious and PaginationNext pass through PaginationLink, which picks the button
 * variant from isActive. The pieces hold no page state; what a press does comes from the caller's
 * onClick.
 */
import type { VariantProps } from 'class-variance-authority';
import { ChevronLeft, ChevronRight, MoreHorizontal } from 'lucide-react';
import type { ComponentProps } from 'react';
import { useTranslator } from '../i18n/language-context';
import { buttonVariants } from './button';
import { cn } from './cn';
import { styled } from './styled';

/**
 * The label stands before the spread props, so a caller can name the bar otherwise, while
 * className is joined to the built-in classes.
 */
export function Pagination({ className, ...props }: ComponentProps<'nav'>) {
  const translator = useTranslator();
  return (
    <nav
      aria-label={translator('Global.pages')}
      className={cn('mx-auto flex w-full justify-center', className)}
      {...props}
    />
  );
}

export const PaginationContent = styled(
  'ul',
  'flex flex-wrap items-center justify-center gap-1',
  'PaginationContent',
);
export const PaginationItem = styled('li', '', 'PaginationItem');

/**
 * Takes only size from the button's variants, since isActive decides between outline and ghost.
 */
type PaginationLinkProps = ComponentProps<'button'> &
  Pick<VariantProps<typeof buttonVariants>, 'size'> & { isActive?: boolean };

/** A page of a list has no address of its own, so this link is a button. */
export function PaginationLink({
  className,
  isActive,
  size = 'icon',
  ...props
}: PaginationLinkProps) {
  // Without type="button" a press inside a form would submit it. aria-current tells a screen
  // reader what the outline shows to the eye.
  return (
    <button
      type="button"
      aria-current={isActive ? 'page' : undefined}
      className={cn(buttonVariants({ variant: isActive ? 'outline' : 'ghost', size }), className)}
      {...props}
    />
  );
}

/**
 * Children replace arrow and text together; the fallback appears only for null or undefined. The
 * spread comes after size, so a caller can ask for the square icon button.
 */
export function PaginationPrevious({ children, ...props }: PaginationLinkProps) {
  const translator = useTranslator();
  return (
    <PaginationLink aria-label={translator('Global.previousPage')} size="default" {...props}>
      {children ?? (
        <>
          <ChevronLeft />
          <span>Previous</span>
        </>
      )}
    </PaginationLink>
  );
}

export function PaginationNext({ children, ...props }: PaginationLinkProps) {
  const translator = useTranslator();
  return (
    <PaginationLink aria-label={translator('Global.nextPage')} size="default" {...props}>
      {children ?? (
        <>
          <span>Next</span>
          <ChevronRight />
        </>
      )}
    </PaginationLink>
  );
}

/**
 * PaginationComponent narrows it with w-6 at phone width.
 */
export function PaginationEllipsis({ className, ...props }: ComponentProps<'span'>) {
  return (
    <span
      aria-hidden
      className={cn('flex size-9 items-center justify-center', className)}
      {...props}
    >
      <MoreHorizontal className="size-4" />
      <span className="sr-only">More pages</span>
    </span>
  );
}
