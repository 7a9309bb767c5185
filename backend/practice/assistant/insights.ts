/**
 * Computes sales figures and stock advice from a fixed table of articles. The two dates decide
 * only how many days the sold quantity and the revenue cover. Stock, trend and the forecast for
 * next week come from the table and are the same for every period.
 */
type Article = {
  name: string;
  category: string;
  price: number;
  perDay: number;
  stock: number;
  trend: string;
};

const articles: Article[] = [
  {
    name: 'Cerveza nacional 350 ml',
    category: 'Cervezas y cocteles',
    price: 1545,
    perDay: 14,
    stock: 36,
    trend: 'increasing',
  },
  {
    name: 'Agua embotellada 600 ml',
    category: 'Refrescos',
    price: 813,
    perDay: 6.5,
    stock: 38,
    trend: 'stable',
  },
  {
    name: 'Tres leches',
    category: 'Postres',
    price: 1707,
    perDay: 3,
    stock: 40,
    trend: 'decreasing',
  },
];

const DAY_MS = 86_400_000;

/** Made up for the period that was asked for. */
export const insightsFor = ({ startDate, endDate }: { startDate: string; endDate: string }) => {
  // Both ends count, hence the + 1: from the 1st to the 7th is 6 + 1 = 7 days. An end before the
  // start still gives one day.
  const days = Math.max(1, (Date.parse(endDate) - Date.parse(startDate)) / DAY_MS + 1);
  return articles.map(({ name, category, price, perDay, stock, trend }) => {
    // The stock is measured against this: beer needs 98 and has 36, less than half, so it is
    // critical; water needs 45.5 and has 38, so it is low.
    const week = perDay * 7;
    const sold = Math.round(perDay * days);
    return {
      product_id: name,
      product_name: name,
      product_category: category,
      total_quantity: sold,
      total_revenue: sold * price,
      average_daily_quantity: perDay,
      current_stock: stock,
      prediction: {
        stock_status: stock < week / 2 ? 'critical' : stock < week ? 'low' : 'optimal',
        trend,
        confidence: 0.87,
        predicted_sales_next_week: week,
        recommended_stock: Math.ceil(week * 1.5),
        reorder_point: Math.ceil(week / 2),
        recommendation: stock < week ? 'Pide antes del fin de semana.' : 'Alcanza para la semana.',
        reasoning: 'Datos de práctica: detrás no hay ningún modelo.',
      },
    };
  });
};
