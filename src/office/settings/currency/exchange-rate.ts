import { queryOptions, useQuery } from '@tanstack/react-query';
import { queryKeys } from '../../../data/query-keys';
import { parseLocalDate } from '../../../i18n/dates';
import { installationSettings } from '../../../platform/settings';

/** What a dollar costs today, for orientation: only the organization's own rate counts. */
export interface ReferenceRate {
  purchase: number;
  sale: number;
  /** Missing when the service gave no usable one. */
  date?: string;
}

const PATIENCE_MS = 10_000;

const writeDate = (text: string | undefined) =>
  parseLocalDate(text ?? '')?.toLocaleDateString('es-CR', {
    day: 'numeric',
    month: 'long',
    year: 'numeric',
  });

export async function fetchExchangeRate(): Promise<ReferenceRate> {
  try {
    const answer = await fetch(`${installationSettings().exchangeRateUrl}/tdc/tdc.json`, {
      signal: AbortSignal.timeout(PATIENCE_MS),
    });
    if (!answer.ok) throw new Error(`The service answered ${answer.status}`);
    const { compra, venta, compra_date, venta_date } = await answer.json();
    const [purchase, sale] = [Number.parseFloat(compra), Number.parseFloat(venta)];
    if (Number.isNaN(purchase + sale)) throw new Error('The service gave no rate');
    return { purchase, sale, date: writeDate(compra_date || venta_date) };
  } catch (cause) {
    console.error('Error fetching exchange rate:', cause);
    throw new Error('Exchange rate could not be obtained', { cause });
  }
}

const exchangeRateQuery = queryOptions({
  queryKey: queryKeys.dollarValue(),
  queryFn: fetchExchangeRate,
  staleTime: 60 * 60_000,
  retry: 1,
});

export function useExchangeRate() {
  const { data, isFetching, error, refetch } = useQuery(exchangeRateQuery);
  return {
    rate: data ?? null,
    loading: isFetching,
    error: error && (error.message || 'Unknown Error'),
    refresh: refetch,
  };
}
