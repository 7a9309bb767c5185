/*
 * Works out what the inventory insights need: the days to ask about, the products that will run
 * short, and the text of an order for them. Today's date is always passed in, so nothing here
 * reads the clock.
 */
import { format, subDays, subYears } from 'date-fns';
import { roundKg } from '../../catalog/amounts/weights';
import type { Translator } from '../../i18n/translate';

export type InventoryInsight = {
  product_id: string;
  product_name: string;
  product_category: string;
  total_quantity: number;
  total_revenue: number;
  average_daily_quantity: number;
  current_stock: number;
  prediction: {
    stock_status: string;
    trend: string;
    /** From 0 to 1. */
    confidence: number;
    predicted_sales_next_week: number;
    recommended_stock: number;
    reorder_point: number;
    recommendation: string;
    reasoning: string;
  };
};

export type PeriodMode = 'last30Days' | 'previousYear' | 'customRange';
export type Period = { from: Date; to: Date };

/**
 * Both ends are included, which makes 31 days: on 31 March it begins on 1 March.
 */
export const last30Days = (today: Date): Period => ({ from: subDays(today, 30), to: today });

/** The days that are asked about, as "yyyy-MM-dd". */
export function periodOf(mode: PeriodMode, custom: Period, today: Date) {
  // The previousYear mode covers one week and not a whole year: on 15 May it runs from 9 to 15 May
  // of the year before.
  const aYearAgo = subYears(today, 1);
  const { from, to } = {
    last30Days: last30Days(today),
    previousYear: { from: subDays(aYearAgo, 6), to: aYearAgo },
    customRange: custom,
  }[mode];
  // format throws on an invalid date, so a custom range needs two real dates before it is chosen.
  return { startDate: format(from, 'yyyy-MM-dd'), endDate: format(to, 'yyyy-MM-dd') };
}

/** What will run out within a week. */
export const shortagesIn = (insights: InventoryInsight[]) =>
  insights.filter(
    ({ prediction, current_stock }) => prediction.predicted_sales_next_week > current_stock,
  );

/** An order to a provider, with the marks of the messaging app. */
export const orderText = (shortages: InventoryInsight[], translator: Translator, today: Date) =>
  [
    `*${translator('AI.whatsappOrderTitle')}*`,
    format(today, 'dd/MM/yyyy'),
    '',
    ...shortages.map(({ product_name, prediction, current_stock }) => {
      // Above zero before rounding for what shortagesIn picks: 12 predicted with 4.5 in stock
      // leaves 7.5 to order.
      const missing = roundKg(prediction.predicted_sales_next_week - current_stock);
      return `- *${product_name}*: ${missing} ${translator('Global.units')}`;
    }),
    '',
    `_${translator('AI.whatsappGeneratedBy')}_`,
  ].join('\n');
