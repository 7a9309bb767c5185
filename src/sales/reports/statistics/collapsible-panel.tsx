import { type ComponentProps, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { Panel } from '../../../ui/panel';

const TOP_LIST_COLLAPSED_HEIGHT_PX = 550;

/** A long list shows its first rows until more is asked for. */
export function CollapsiblePanel({
  isLong,
  children,
  ...panel
}: ComponentProps<typeof Panel> & { isLong: boolean }) {
  const translator = useTranslator();
  const [isOpen, setIsOpen] = useState(false);
  const isClipped = isLong && !isOpen;
  return (
    <div className="grid min-w-0 gap-2">
      <Panel flush {...panel}>
        <div
          className={cn(
            '[interpolate-size:allow-keywords] transition-[height] duration-500',
            isClipped && 'overflow-hidden',
          )}
          style={{ height: isClipped ? TOP_LIST_COLLAPSED_HEIGHT_PX : 'auto' }}
        >
          {children}
        </div>
      </Panel>
      {isLong && (
        <Button
          variant="ghost"
          className="justify-self-end"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
        >
          {translator(isOpen ? 'Sales.showLess' : 'Sales.showMore')}
        </Button>
      )}
    </div>
  );
}
