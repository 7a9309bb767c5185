import { cn } from '../../ui/cn';

type SkuLineProps = { sku?: string; className?: string };

export const SkuLine = ({ sku, className }: SkuLineProps) =>
  sku ? (
    <p className={cn('truncate', className)} title={sku}>
      SKU: <span className="font-mono">{sku}</span>
    </p>
  ) : null;
