export type SellerChargeField = 'tip' | 'serviceCharge';

/** How the page and its workbook speak of what a seller collected. */
export const SELLER_CHARGE_TEXTS = {
  tip: {
    title: 'Sales.tipsReport',
    amount: 'Sales.excelTip',
    total: 'Sales.excelTotalTipsCollected',
    file: 'Reporte_Propinas',
  },
  serviceCharge: {
    title: 'Sales.serviceChargeReport',
    amount: 'Sales.excelServiceCharge',
    total: 'Sales.excelTotalServiceChargeCollected',
    file: 'Reporte_CargoServicio',
  },
} as const satisfies Record<SellerChargeField, Record<string, string>>;
