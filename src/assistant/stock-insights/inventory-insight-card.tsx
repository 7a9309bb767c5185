import { CircleCheck, Info, Minus, TrendingDown, TrendingUp, TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Status } from '../../ui/status';
import type { InventoryInsight } from './insights';

const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

const stockLooks = {
  optimal: { tone: 'success', Icon: CircleCheck },
  low: { tone: 'warning', Icon: TriangleAlert },
  critical: { tone: 'destructive', Icon: TriangleAlert },
} as const;
const rising = { tone: 'success', Icon: TrendingUp } as const;
const falling = { tone: 'destructive', Icon: TrendingDown } as const;
const trendLooks = { increasing: rising, growth: rising, decreasing: falling, decline: falling };

/** One product: what it sold, and what the service expects of it. */
export function InventoryInsightCard({ insight }: { insight: InventoryInsight }) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  const { prediction } = insight;
  const stock = stockLooks[prediction.stock_status.toLowerCase() as keyof typeof stockLooks] ?? {
    tone: 'info',
    Icon: Info,
  };
  const trend = trendLooks[prediction.trend.toLowerCase() as keyof typeof trendLooks] ?? {
    tone: 'info',
    Icon: Minus,
  };
  return (
    <li className="grid gap-4 rounded-lg border p-4">
      <header className="flex items-start justify-between gap-3">
        <div className="min-w-0">
          <h4 className="break-words font-semibold">{insight.product_name}</h4>
          <p className="text-muted-foreground text-sm">{insight.product_category}</p>
        </div>
        <Status tone={stock.tone}>
          <stock.Icon /> {capitalized(prediction.stock_status)}
        </Status>
      </header>
      <Facts
        facts={{
          [translator('AI.totalQuantity')]: insight.total_quantity,
          [translator('AI.totalRevenue')]: formatAmount(insight.total_revenue),
          [translator('AI.avgDailySales')]: insight.average_daily_quantity.toFixed(1),
          [translator('AI.trend')]: (
            <Status tone={trend.tone}>
              <trend.Icon /> {capitalized(prediction.trend)}
            </Status>
          ),
        }}
      />
      <section className="grid gap-3 rounded-md bg-muted/60 p-3">
        <h5 className="flex justify-between gap-2 font-medium text-sm">
          {translator('AI.aiPredictions')}
          <Status>
            {Math.round(prediction.confidence * 100)}% {translator('AI.confidence')}
          </Status>
        </h5>
        <Facts
          facts={{
            [translator('AI.currentStock')]: insight.current_stock,
            [translator('AI.predictedWeeklySales')]: prediction.predicted_sales_next_week,
            [translator('AI.recommendedStock')]: (
              <span className="text-primary">{prediction.recommended_stock}</span>
            ),
            [translator('AI.reorderPoint')]: (
              <span className="text-warning">{prediction.reorder_point}</span>
            ),
          }}
        />
      </section>
      <section className="rounded-md bg-success/10 p-3 text-sm">
        <h5 className="font-medium text-success">{translator('AI.recommendation')}</h5>
        <p>{prediction.recommendation}</p>
        <p className="mt-1 text-muted-foreground text-xs">{prediction.reasoning}</p>
      </section>
    </li>
  );
}

const Facts = ({ facts }: { facts: Record<string, ReactNode> }) => (
  <dl className="grid grid-cols-2 gap-3 sm:grid-cols-4">
    {Object.entries(facts).map(([label, value]) => (
      <div key={label}>
        <dt className="text-muted-foreground text-xs">{label}</dt>
        <dd className="font-semibold">{value}</dd>
      </div>
    ))}
  </dl>
);
