/*
 * Closes cash registers in the browser, by day and by shift, and compares the page with what the
 * database or the mailbox then holds. `sell` writes sales straight into the demo organization,
 * `openCash` opens the page at a chosen moment, and `count` types what was found in the drawer.
 * The tests share one database, so each closes a day of its own, and the opening of a day is
 * answered by routes instead. Times are given in Costa Rica's time, which is -06:00 all year.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { press } from './testing/cashier';
import { DEMO } from './testing/demo';
import { installBridge, plugInPrinter, setPrinters } from './testing/desktop';
import { readMails } from './testing/mails';
import { openSignedIn, travelTo } from './testing/open';
import { connectToDemo } from './testing/open-day';

/** Long past, so that the register of the other journeys stays open. */
async function openCash(time: string) {
  // The page's time zone and the offset below have to agree, or the page would take the moment for
  // another hour or day. The reload lets the page start at that moment, and the wait fails if the
  // day was closed before.
  const page = await openSignedIn('/cash', { timezoneId: 'America/Costa_Rica' });
  await travelTo(page, new Date(`${time}-06:00`));
  await page.reload();
  await page.getByText('Not balanced yet').waitFor();
  return page;
}

/**
 * The keys of `payments` are the kinds below; each is translated into the organization's own
 * payment method. `dollars` is what the customer handed over, which can be more than was paid.
 */
async function sell(time: string, payments: Record<number, number>, dollars?: number) {
  const { client, user } = await connectToDemo();
  const { data: methods } = await client.from('payment_methods').select().throwOnError();
  const organization_id = methods[0]?.organization_id;
  const { data: tab } = await client
    .from('tabs')
    .insert({ organization_id, customer_name: 'Ana', is_open: false, created_by: user?.id })
    .select()
    .single()
    .throwOnError();
  const paid = Object.entries(payments).map(([kind, amount]) => ({
    methodId: methods.find((method) => method.default_payment_method_id === Number(kind))?.id,
    amount,
  }));
  // Subtotal and total are 1 whatever was paid: the amounts that the tests expect follow from
  // `payment_methods` alone.
  await client
    .from('sales')
    .insert({
      organization_id,
      tab_id: tab.id,
      customer_name: 'Ana',
      subtotal: 1,
      total: 1,
      sale_date: `${time}-06:00`,
      payment_methods: dollars ? [...paid, { totalDollarsReceived: dollars }] : paid,
    })
    .throwOnError();
}

const [DOLLARS, COLONES, CARD] = [1, 2, 4];

const count = async (page: Page, amounts: Record<string, string>) => {
  for (const [label, text] of Object.entries(amounts)) await page.getByLabel(label).fill(text);
};
/**
 * Matched in full, so that a region whose name merely contains the word is not taken for it.
 */
const cash = (page: Page) => page.getByRole('region', { name: 'Cash', exact: true });

/** The computer with the printer begins at the register, whatever page it showed last. */
async function reprintAtCounter(page: Page) {
  const { papers, port } = await plugInPrinter();
  const printer = { id: 'till', host: '127.0.0.1', port, duties: ['cashier'], currency: 'CRC' };
  await setPrinters(page.context(), {
    genericEscposPrintersConfig: { enabled: true, printers: [printer] },
  });
  // The printer and the bridge are set up on the context before the reload, so the page finds both
  // when it starts.
  await installBridge(page.context(), 'linux');
  await page.reload();
  await page.getByRole('link', { name: 'Office' }).click();
  await page.getByRole('link', { name: 'Cash' }).click();
  await press(page, 'Reprint');
  await page.getByText('Cash balance sent to printer').waitFor();
  expect(papers).toEqual([
    expect.stringMatching(/CIERRE DE CAJA[\s\S]*Dolares\n +Esperado: \$20.00/),
  ]);
}

test('a day in two currencies is closed once, whatever happens on the way', async () => {
  await sell('2026-01-10T20:00:00', { [COLONES]: 60_000 });
  // One in the morning on the 11th still counts for the 10th, the date under which the balance is
  // read at the end.
  await sell('2026-01-11T01:00:00', { [DOLLARS]: 18 }, 20);
  const [page, other] = [
    await openCash('2026-01-11T02:00:00'),
    await openCash('2026-01-11T02:00:00'),
  ];

  // 60,000 less the change of 1,016 for the two dollars too many.
  const counted = { 'Counted CRC': '59.484', 'Counted USD': '19', 'Terminal Total': '0' };
  // Expected are 58,984 colones and 20 dollars. Counted are 59,484 and 19, hence 500 too many and
  // one dollar too few. The dot in `59.484` separates thousands.
  await count(page, { ...counted, 'Left in register': '50,000' });
  await cash(page).getByText('+₡500.00').waitFor();
  await cash(page).getByText('-$1.00').waitFor();

  // The request is dropped before it reaches the server, so this attempt records nothing.
  await page.route('**/rpc/record_cash_balance', (route) => route.abort());
  await press(page, 'Record Balance');
  const question = page.getByRole('alertdialog', { name: 'This closeout has discrepancies' });
  await question.getByText('+₡500.00').waitFor();
  await question.getByText('-$1.00').waitFor();
  await press(page, 'Continue');
  await page.getByText('The close-out could not be recorded.').waitFor();
  await page.unroute('**/rpc/record_cash_balance');
  await page.reload();
  // What was counted survives both the failure and the reload.
  expect(await page.getByLabel('Counted CRC').inputValue()).toBe('59.484');

  // This sale comes after the page has worked out its sums. Recording is refused, and the expected
  // 59,984 now leave the same count 500 short.
  await sell('2026-01-11T01:30:00', { [COLONES]: 1_000 });
  await press(page, 'Record Balance');
  await press(page, 'Continue');
  await page.getByText('More was sold or taken out meanwhile.').waitFor();
  await cash(page).getByText('-₡500.00').waitFor();

  await count(other, counted);
  await count(page, { 'Counted CRC': '59984', 'Counted USD': '20' });
  // The second click must not close the day again: the query below expects exactly one balance.
  await page.getByRole('button', { name: 'Record Balance' }).dblclick();
  await page.getByText('Balance recorded').waitFor();
  // Without a touch: nobody there closes the day again.
  await other.getByText('Balance recorded').waitFor();
  await reprintAtCounter(other);

  const { client } = await connectToDemo();
  const { data } = await client.from('cash_balances').select().eq('date', '2026-01-10');
  // `actual_cash` holds both currencies in colones: 59,984 and 20 dollars at 508 each, which is
  // 10,160, make 70,144.
  expect(data).toMatchObject([
    { cash_difference: 0, actual_cash_usd: 20, actual_cash: 70_144, starting_cash: 50_000 },
  ]);
});

test('the second shift opens with what the first one left, and closes the day along', async () => {
  await sell('2026-01-05T12:00:00', { [COLONES]: 80_000, [CARD]: 5_000 });
  const page = await openCash('2026-01-05T15:00:00');
  // Waiting for `Pending` makes sure that the shift is there before anything is counted into it.
  const startShift = async () => {
    await press(page, 'Shift Closure');
    await press(page, 'Confirm');
    await page.getByText('Pending').waitFor();
  };
  await page.getByRole('radio', { name: 'Shift Closure' }).click();
  await startShift();
  await count(page, {
    'Counted in register': '80,000',
    'Terminal Total': '5,000',
    'Left in register': '30,000',
  });
  await press(page, 'Record shift closure');
  await page.getByText('Completed').waitFor();

  await page.getByRole('radio', { name: 'Cash and Balancing' }).click();
  // With the 30,000 that the first shift left, these 7,000 make the 37,000 counted next. No shift
  // has counted them yet, so the general close is refused.
  await sell('2026-01-05T20:00:00', { [COLONES]: 7_000 });
  await count(page, { 'Counted in register': '37,000', 'Terminal Total': '5,000' });
  await press(page, 'Record Balance');
  await press(page, 'Continue');
  await page.getByText('count the next shift first').waitFor();

  await page.getByRole('radio', { name: 'Shift Closure' }).click();
  // The page was opened at 15:00. Its clock has to pass the sale at 20:00 before the second shift
  // is closed.
  await page.clock.setSystemTime(new Date('2026-01-05T23:00:00-06:00'));
  await startShift();
  await cash(page).getByText('₡37,000.00').waitFor();
  // The card payment was counted by the first shift, so the terminal has nothing for this one.
  await count(page, {
    'Counted in register': '37.000',
    'Terminal Total': '0',
    'Left in register': '40.000',
  });
  await page.getByText("Also do the day's general close").click();
  await press(page, 'Record shift and day closure');
  await page.getByText('Shift and day closed.').waitFor();

  const { client } = await connectToDemo();
  const { data } = await client
    .from('cash_balances')
    .select('*, shift_closures (actual_cash)')
    .eq('date', '2026-01-05');
  // The day ends with the 40,000 that the last shift left in the register, and not with the 87,000
  // sold. Both shifts hang on the one balance.
  expect(data).toMatchObject([
    {
      expected_cash: 40_000,
      cash_difference: 0,
      card_difference: 0,
      shift_closures: [{ actual_cash: 80_000 }, { actual_cash: 37_000 }],
    },
  ]);
});

test('a day that has not begun is closed only on purpose', async () => {
  const page = await openCash('2026-01-20T23:00:00');
  await press(page, '01/20/2026');
  await press(page, 'Wednesday, January 21');
  await page.getByText('January 21, 2026 has not begun yet.').waitFor();
  // Nothing was sold and nothing is counted, so the question that follows can only be about the
  // date.
  await count(page, { 'Counted in register': '0', 'Terminal Total': '0' });
  await press(page, 'Record Balance');
  const question = page.getByRole('alertdialog', { name: 'Close January 21, 2026 already?' });
  await question.getByRole('button', { name: 'Continue' }).click();
  await page.getByText('Balance recorded').waitFor();
});

test('a night that is counted past four in the morning stays in sight once it is closed', async () => {
  const page = await openCash('2026-01-03T03:50:00');
  // No later day is closed yet.
  await page.route('**/cash_balances?*', (route) =>
    route.continue({ url: `${route.request().url()}&date=lte.2026-01-02` }),
  );
  await page.reload();
  await count(page, { 'Counted in register': '0' });
  // What is typed is kept once it was drawn, which takes nobody twenty minutes.
  await page.waitForFunction(() => Object.keys(sessionStorage).join().includes('cash-count:'));
  // The clock passes four between the two amounts and without a reload, so the page has to stay
  // with the night that it was counting.
  await page.clock.setSystemTime(new Date('2026-01-03T04:10:00-06:00'));
  await count(page, { 'Terminal Total': '0' });
  await press(page, 'Record Balance');
  await page.getByText('Balance recorded').waitFor();
  await page.getByText('January 2, 2026').waitFor();
});

test('the mail about a closed day is sent once, though the page was left and the mail refused', async () => {
  const page = await openCash('2026-01-25T23:00:00');
  // Until this is true the route neither answers nor continues, so the request for the addresses
  // hangs and no mail can go out before the page is left.
  let isLeft = false;
  await page.route('**/rpc/get_verified_cash_balance_admin_emails', (route) =>
    isLeft ? route.continue() : undefined,
  );
  await page.route(
    '**/send-cash-balance-email',
    (route) => route.fulfill({ status: 500, json: { error: 'No signal' } }),
    { times: 1 },
  );
  await count(page, { 'Counted in register': '0', 'Terminal Total': '0' });
  await press(page, 'Record Balance');
  await page.getByText('Balance recorded').waitFor();
  // The page that is left asks again until the last moment.
  await page.goto('about:blank');
  // Set only after the page is gone, so that none of its own requests gets through.
  isLeft = true;
  await page.goto('/tabs');
  await press(page, /Not recorded/);
  await page.getByText('The system refused it: No signal').waitFor();
  // The refusal was for one request only; this second attempt reaches the server.
  await press(page, 'Retry');
  await page.getByText('Email to the admins').waitFor({ state: 'hidden' });
  const mails = await readMails('registry');
  expect(mails.filter((mail) => mail.includes('cierre de caja del 25 de enero'))).toHaveLength(1);
});

test('a wrong float at the opening is mailed to the owner, a right one is not', async () => {
  const page = await openSignedIn('/tabs');
  const mails: unknown[] = [];
  await page.route('**/functions/v1/send-cash-balance-email', (route) => {
    mails.push(route.request().postDataJSON());
    return route.fulfill({ json: { success: true } });
  });
  await page.route('**/rpc/get_verified_cash_balance_admin_emails', (route) =>
    route.fulfill({ json: [DEMO.email] }),
  );
  // The register of the other journeys stays as it is.
  await page.route('**/cash_day_openings?*', (route) => {
    // A read carries no body and gets an empty list, so the day looks unopened each time. A write
    // gets its own row back, with the difference worked out.
    const opening = route.request().postDataJSON();
    const cash_difference = opening?.counted_cash - opening?.expected_cash;
    return route.fulfill({ json: opening ? { ...opening, cash_difference } : [] });
  });
  await page.reload();
  await press(page, 'Open day');
  await press(page, 'Confirm opening float');
  await page.getByText('Day opened').waitFor();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });

  await press(page, 'Open day');
  await press(page, 'Adjust float');
  await page.getByLabel('Cash in register').fill('1.000');
  await page.keyboard.press('Enter');
  // One mail in all, with the 1,000 typed as `1.000`: the first opening, confirmed as it was, has
  // sent none.
  await expect.poll(() => mails).toMatchObject([{ countedOpeningCash: 1_000 }]);
});
