import { expect, test } from 'vitest';
import { onPaper } from '../testing/on-paper';
import { buildCashBalanceTemplate, type CashBalancePrintData } from './cash-balance';
import { buildCashWithdrawalTemplate } from './cash-withdrawal';

const day: CashBalancePrintData = {
  date: '2026-05-01',
  organizationName: 'Soda La Amistad',
  userName: 'Karla Rojas',
  expectedCash: 160_000,
  actualCash: 159_000,
  cashDifference: -1_000,
  expectedCard: 80_000,
  actualCard: 80_000,
  cardDifference: 0,
};
const onCashPaper = (more: Partial<CashBalancePrintData> = {}) =>
  onPaper(buildCashBalanceTemplate({ ...day, ...more }, { paperWidth: 80, currency: 'CRC' }));

test('a slip says what the shifts were short and took along, and what has changed since', () => {
  const slip = onCashPaper({
    shifts: [
      { shiftNumber: 1, cashDifference: -500, deposited: 49_500 },
      { shiftNumber: 2, cashDifference: 0, deposited: -3_000 },
    ],
    changeSinceClose: { cash: -3_300, dollars: 0, card: 0 },
  });
  expect(slip).toMatch(
    /Turno 1\n +Diferencia: ¢-500.00\n +Depositado: ¢49,500.00.*Aporte a caja: ¢3,000.00/s,
  );
  expect(slip).toMatch(/CAMBIOS DESPUES DEL CIERRE\n +Efectivo +¢-3,300.00\n[^T]*$/);
});

test('the slip of a day with a float, taxes and payments for reference', () => {
  const slip = onCashPaper({
    openingCash: 50_000,
    withdrawals: 20_000,
    startingCash: 40_000,
    referencePayments: [
      { name: 'Personal', amount: 3_000, excludedFromRevenue: true },
      { name: 'Sinpe Móvil', amount: 0 },
    ],
    serviceChargeTotal: 10_000,
    ivaTotal: 13_000,
    ivaRate: 13,
    notes: ' Faltó un vuelto ',
  });
  expect(slip).toMatchInlineSnapshot(`
    "          CIERRE DE CAJA
                    SODA LA AMISTAD

    Fecha: 01/05/2026
    Realizado por: Karla Rojas
    ============================================
    Efectivo
      Esperado: ¢160,000.00
      Declarado: ¢159,000.00
      Diferencia: ¢-1,000.00
      Sin caja inicial:
        Esperado: ¢130,000.00
        Declarado: ¢129,000.00
    --------------------------------------------
    Tarjeta
      Esperado: ¢80,000.00
      Declarado: ¢80,000.00
      Diferencia: ¢0.00
    --------------------------------------------
    Personal
      Esperado: ¢3,000.00
      Solo referencia (no cuenta en ventas)
    --------------------------------------------
    TOTAL
      Esperado: ¢240,000.00
      Declarado: ¢239,000.00
      Diferencia: ¢-1,000.00
      Sin caja inicial:
        Esperado: ¢210,000.00
        Declarado: ¢209,000.00
    --------------------------------------------
    RESUMEN DE IMPUESTOS
    Servicio                              ¢10,000.00
    IVA 13%                               ¢13,000.00
    --------------------------------------------
    Caja inicial                          ¢50,000.00
    Retiros realizados                    ¢20,000.00
    Se deja en caja                       ¢40,000.00
    A depositar                          ¢119,000.00
    Notas: Faltó un vuelto
    ============================================

                 Powered by Velmora Software"
  `);
});

test('who counts blind is not told what should be there', () => {
  const slip = onCashPaper({
    showExpectedCash: false,
    openingCash: 50_000,
    referencePayments: [{ name: 'Personal', amount: 3_000 }],
  });
  expect(slip).not.toMatch(/Esperado|Diferencia/);
  expect(slip).toContain('Personal\n  Monto: ¢3,000.00\n  Solo referencia\n');
});

test('dollars that were counted apart are deposited apart', () => {
  const slip = onCashPaper({
    actualCashLocal: 30_000,
    actualCashUsd: 20,
    expectedCashLocal: 30_500,
    expectedCashUsd: 20,
    changeOnDollarPayments: 1_000,
    startingCash: 40_000,
    exchangeRate: 508,
  });
  expect(slip).toMatchInlineSnapshot(`
    "          CIERRE DE CAJA
                    SODA LA AMISTAD

    Fecha: 01/05/2026
    Realizado por: Karla Rojas
    ============================================
    Efectivo CRC
      Esperado: ¢30,500.00
      Declarado: ¢30,000.00
      Diferencia: ¢-500.00
      Vuelto en pagos USD: ¢1,000.00
    --------------------------------------------
    Dolares
      Esperado: $20.00
      Declarado: $20.00
      Diferencia: $0.00
    --------------------------------------------
    Tarjeta
      Esperado: ¢80,000.00
      Declarado: ¢80,000.00
      Diferencia: ¢0.00
    --------------------------------------------
    TOTAL
      Esperado: ¢240,000.00
      Declarado: ¢239,000.00
      Diferencia: ¢-1,000.00
    --------------------------------------------
    Se deja en caja                       ¢40,000.00
    Aporte a caja                         ¢10,000.00
    Dolares a depositar                       $20.00
    Tipo de cambio                            508.00
    ============================================

                 Powered by Velmora Software"
  `);
});

test('an opening counts as adjusted from one cent on; its note is printed either way', () => {
  const dayOpening = { expectedCash: 50_000, countedCash: 50_000, notes: 'Sin monedas' };
  const equal = onCashPaper({ dayOpening: { ...dayOpening, cashDifference: 0.004 } });
  expect(equal).not.toContain('APERTURA AJUSTADA');
  expect(equal).toContain('Nota apertura: Sin monedas');
  expect(onCashPaper({ dayOpening: { ...dayOpening, cashDifference: 500 } })).toMatch(
    /APERTURA AJUSTADA[\s\S]*Diferencia +\+¢500\.00/,
  );
});

test('a withdrawal says who took how much, and why', () => {
  const slip = buildCashWithdrawalTemplate(
    {
      date: '2026-05-01',
      withdrawnAt: new Date(2026, 4, 2, 0, 30),
      organizationName: 'Soda La Amistad',
      userName: 'Karla Rojas',
      amount: 25,
      justification: 'Hielo ',
    },
    { paperWidth: 58, currency: 'USD' },
  );
  expect(onPaper(slip, 32)).toMatchInlineSnapshot(`
    "  RETIRO DE CAJA
            SODA LA AMISTAD

    Fecha: 01/05/2026
    Hora: 00:30
    Retirado por: Karla Rojas
    ============================
    Monto                     $25.00
    ----------------------------
    Justificacion: Hielo
    ============================

         Powered by Velmora Software"
  `);
});
