export const SALES_CHART_COLORS = ['#3B82F6', '#10B981', '#F59E0B', '#EF4444', '#8B5CF6'] as const;

export const TOP_PRODUCTS_COLORS = [
  ...SALES_CHART_COLORS,
  '#EC4899',
  '#F97316',
  '#06B6D4',
  '#84CC16',
  '#6366F1',
] as const;

export const TREND_COLOR = '#3B82F6';
export const HOURLY_CHART_COLORS = { bar: '#3B82F6', peak: '#10B981' };

export const colorAt = (colors: readonly string[], index: number) => colors[index % colors.length];
