/*
 * Lays out up to four figures for the period: revenue, service charge, tax and tips. The
 * organization's settings decide on service charge and tax, hideSalesSummary takes away all but
 * the tips, and tips appear when their sum is above zero. Clicking the service charge or the tips
 * stores that field in state, which opens the breakdown by seller over the same sales and dates;
 * closing it clears the field.
 */
import { useState } from 'react';
import { sumBy } from '../../../catalog/amounts/sum-by';
import { useTranslator } from '../../../i18n/language-context';
import { useOrganizationContext } from '../../../session/organization-context';
import { useCurrency } from '../../../session/use-organization';
import { cn } from '../../../ui/cn';
import { Figure } from '../../../ui/figure';
import type { SalesPeriod } from '../sales-period';
import { getIvaTotal, getServiceChargeTotal, type SalesRangeSummary } from '../sales-totals';
import type { SellerChargeField } from '../seller-charge-texts';
import { SellerChargesDialog } from './seller-charges-dialog';

type SalesSummaryCardsProps = {
  rangeSales: SalesRangeSummary;
  period: SalesPeriod;
  hideSalesSummary: boolean;
};

/** Beside the menu, an upright tablet has no room for four. */
const COLUMNS = [
  '',
  'md:grid-cols-1',
  'md:grid-cols-2',
  'md:grid-cols-3',
  'md:grid-cols-2 md:@[38rem]:grid-cols-4',
];

export function SalesSummaryCards({
  rangeSales,
  period,
  hideSalesSummary,
}: SalesSummaryCardsProps) {
  const translator = useTranslator();
  const { formatAmount } = useCurrency();
  // With no current organization there are no settings, and both charges count as switched off.
  const { settings } = useOrganizationContext().currentOrganization ?? {};
  // Undefined means that no dialog is open.
  const [shown, setShown] = useState<SellerChargeField>();
  // The revenue comes already summed, while the other three figures are worked out here from the
  // sales.
  const { sales, totalRevenue } = rangeSales;
  const { from, to } = period;
  const hasServiceCharge = settings?.serviceCharge?.enabled ?? false;
  const hasIva = settings?.iva?.enabled ?? false;
  // Annulled sales too: the guest left the tip all the same.
  const tips = sumBy(sales, ({ tip }) => tip ?? 0);

  const note = translator('Sales.totalForSelectedRangeDates');
  const details = translator('Sales.seeMoreDetails');
  // A card that does not apply leaves false in the array, and the filter drops it, so the length
  // counts real cards. That count is the index into COLUMNS: revenue and tips alone make 2, which
  // picks 'md:grid-cols-2'. A fifth card would need one more entry there.
  const cards = [
    !hideSalesSummary && (
      <Figure
        key="revenue"
        label={translator('Sales.totalRevenue')}
        value={formatAmount(totalRevenue)}
        notes={
          <>
            {note}
            {(hasIva || hasServiceCharge) && (
              <b className="block text-foreground">{translator('Sales.includesAllTaxes')}</b>
            )}
          </>
        }
      />
    ),
    !hideSalesSummary && hasServiceCharge && (
      <Figure
        key="service"
        label={translator('serviceCharge.label')}
        value={formatAmount(getServiceChargeTotal(sales, from, to))}
        notes={note}
        action={details}
        onClick={() => setShown('serviceCharge')}
      />
    ),
    !hideSalesSummary && hasIva && (
      <Figure
        key="iva"
        label={translator('Sales.totalTax')}
        value={formatAmount(getIvaTotal(sales, from, to))}
        notes={note}
      />
    ),
    tips > 0 && (
      <Figure
        key="tips"
        label={translator('Sales.excelTip')}
        value={formatAmount(tips)}
        notes={note}
        action={details}
        onClick={() => setShown('tip')}
      />
    ),
  ].filter(Boolean);

  // Reached when the summary is hidden and there are no tips.
  if (cards.length === 0) return null;
  return (
    <div className="@container">
      <div className={cn('grid gap-2 md:gap-4', COLUMNS[cards.length])}>{cards}</div>
      {shown && (
        <SellerChargesDialog
          field={shown}
          sales={sales}
          startDate={from}
          endDate={to}
          onClose={() => setShown(undefined)}
        />
      )}
    </div>
  );
}
