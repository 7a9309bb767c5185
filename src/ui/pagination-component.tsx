/*
 * Draws previous and next buttons, page numbers between them and a line telling which items are in
 * view. The page itself belongs to the owner: a press goes through goTo to onPageChange, and the
 * display moves on once a new currentPage comes back. pageSteps turns the position into numbers
 * and gaps, with an allowance of 1 at phone width.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react';
import type { ReactNode } from 'react';
import { cn } from './cn';
import { pageSteps } from './page-window';
import {
  Pagination,
  PaginationContent,
  PaginationEllipsis,
  PaginationItem,
  PaginationLink,
  PaginationNext,
  PaginationPrevious,
} from './pagination';
import { useIsPhoneWidth } from './use-device';

/**
 * Page 3 with 20 per page and 45 in total gives 41, 45 and 45: the end stops at the total, not at
 * 60.
 */
type ItemsInfo = { startItem: number; endItem: number; totalItems: number };

type PaginationComponentProps = {
  currentPage: number;
  totalPages: number;
  itemsPerPage: number;
  totalItems: number;
  onPageChange: (page: number) => void;
  /**
   * Has no effect at phone width.
   */
  maxVisiblePages?: number;
  showItemsInfo?: boolean;
  className?: string;
  previousLabel?: string;
  nextLabel?: string;
  renderItemsInfo?: (info: ItemsInfo) => ReactNode;
};

const englishItemsInfo = ({ startItem, endItem, totalItems }: ItemsInfo) =>
  `Showing ${startItem} to ${endItem} of ${totalItems} items`;

/** Steers a list that is split into numbered pages. */
export function PaginationComponent({
  currentPage,
  totalPages,
  itemsPerPage,
  totalItems,
  onPageChange,
  maxVisiblePages = 5,
  showItemsInfo = true,
  className,
  previousLabel = 'Previous',
  nextLabel = 'Next',
  renderItemsInfo = englishItemsInfo,
}: PaginationComponentProps) {
  // Must stay above the early return: React needs the same hooks on each render, and totalPages
  // may cross 1 between two renders.
  const isPhone = useIsPhoneWidth();
  // The items line goes too, whatever showItemsInfo says.
  if (totalPages <= 1) return null;

  // Drops the current page and pages out of range: at page 3 of 10, goTo(3) and goTo(11) report
  // nothing.
  const goTo = (page: number) => {
    if (page >= 1 && page <= totalPages && page !== currentPage) onPageChange(page);
  };
  const steps = pageSteps(currentPage, totalPages, isPhone ? 1 : maxVisiblePages);

  // A gap has no number for a key, so it takes the page before it, which keeps two gaps apart.
  return (
    <div className={cn('grid gap-2', className)}>
      <Pagination>
        <PaginationContent>
          <PaginationItem>
            <PaginationPrevious
              size={isPhone ? 'icon' : 'default'}
              disabled={currentPage <= 1}
              onClick={() => goTo(currentPage - 1)}
            >
              <ChevronLeft />
              {!isPhone && previousLabel}
            </PaginationPrevious>
          </PaginationItem>
          {steps.map((step, index) => (
            <PaginationItem key={step === 'gap' ? `gap after ${steps[index - 1]}` : step}>
              {step === 'gap' ? (
                <PaginationEllipsis className={isPhone ? 'w-6' : undefined} />
              ) : (
                <PaginationLink isActive={step === currentPage} onClick={() => goTo(step)}>
                  {step}
                </PaginationLink>
              )}
            </PaginationItem>
          ))}
          <PaginationItem>
            <PaginationNext
              size={isPhone ? 'icon' : 'default'}
              disabled={currentPage >= totalPages}
              onClick={() => goTo(currentPage + 1)}
            >
              {!isPhone && nextLabel}
              <ChevronRight />
            </PaginationNext>
          </PaginationItem>
        </PaginationContent>
      </Pagination>
      {showItemsInfo && (
        <p className="text-center text-muted-foreground text-sm">
          {renderItemsInfo({
            startItem: (currentPage - 1) * itemsPerPage + 1,
            endItem: Math.min(currentPage * itemsPerPage, totalItems),
            totalItems,
          })}
        </p>
      )}
    </div>
  );
}
