/*
 * Tries out, against a real database, what each role may do with each table listed and with single
 * settings of the organization. For every line of `RIGHTS`, `tryAll` reads, adds, changes and
 * deletes a row as each of the four roles and spells the outcome as letters, which must equal the
 * table. `samples` supplies the rows and changes for it. The tests after that cover columns of
 * `organizations`, and memberships that must not be changed. All share one database, so rows pile
 * up and settings are put back.
 */
import { randomUUID } from 'node:crypto';
import { afterAll, expect, test } from 'vitest';
import type { Person } from '../../backend/testing/project';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);
/**
 * The order counts: `tryAll` runs over these values in turn, and the results are compared by
 * position with the columns of `RIGHTS`.
 */
const roles = {
  admin: soda.admin,
  manager: await soda.addMember('manager'),
  cashier: soda.cashier,
  accountant: await soda.addMember('accountant'),
};
type Role = keyof typeof roles;
/**
 * Stands for somebody else in the test of `profiles`, since none of the four roles is this person
 * and everybody may change their own name.
 */
const colleague = await soda.addMember('cashier');

/**
 * What each role may do, as the backend enforces it: r(ead), a(dd), c(hange), d(elete). Nobody reaches
 * another restaurant. A PIN user works with the rights of the member who is signed in on the tablet,
 * so what PIN users do all day can't depend on that member's role; the screens ask for theirs.
 */
// biome-ignore format: a table.
const RIGHTS: [table: string, admin: string, manager: string, cashier: string, accountant: string, why: string][] = [
  // Money
  ['sales',                             'rac-', 'rac-', 'rac-', 'rac-', 'payments and documents are corrected; the rest stands as it was paid'],
  ['cash_balances',                     'rac-', 'rac-', 'rac-', 'rac-', 'a count is corrected, by whom its screen allows'],
  ['shift_closures',                    'rac-', 'rac-', 'rac-', 'rac-', 'as above'],
  ['cash_day_openings',                 'rac-', 'rac-', 'rac-', 'rac-', 'the database clears away old ones itself'],
  ['cash_withdrawals',                  'racd', 'racd', 'racd', 'racd', 'one entered by mistake is deleted at the register, and logged below'],
  ['payment_methods',                   'racd', 'racd', 'r---', 'r---', 'a setting'],
  ['cash_withdrawal_deletions_history', 'r---', '----', '----', '----', 'logs are written by triggers and read by admins'],
  ['discount_application_history',      'r---', '----', '----', '----', 'as above'],
  ['tab_item_deletions_history',        'r---', '----', '----', '----', 'as above'],
  ['tab_deletions_history',             'r---', '----', '----', '----', 'as above'],
  ['inventory_losses',                  'r---', '----', '----', '----', 'as above'],
  // Settings; which columns, stands below
  ['organizations',                     'r-c-', 'r-c-', 'r-c-', 'r-c-', 'made by the sign-up'],
  // People
  ['organization_memberships',          'rac-', 'rac-', 'r---', 'r---', 'who leaves is deactivated: hours and sales name them'],
  ['simple_users',                      'rac-', 'rac-', 'r---', 'r---', 'as above; read by all, to take over a tablet'],
  ['profiles',                          'r---', 'r---', 'r---', 'r---', 'those of others: everybody changes their own name'],
  ['attendance_logs',                   'rac-', 'ra--', 'ra--', 'ra--', 'everybody clocks in; admins correct'],
  ['biometric_faces',                   'ra-d', 'ra-d', 'r---', 'r---', 'managers register faces'],
  ['biometric_terms_consents',          'ra--', 'ra--', 'ra--', 'ra--', 'a signature stands'],
  ['organization_messages',             'racd', 'racd', 'r---', 'r---', 'managers write to everybody'],
  ['clients',                           'racd', 'racd', 'racd', 'racd', 'saved at the register, for invoices'],
];

const cash = { amount: 500, justification: 'Hielo' };
let day = 0;
/**
 * Gives a new date on each call, from 2026-01-01 on, so that no two samples share one. `Date.UTC`
 * carries the days over: day 32 becomes 1 February.
 */
const nextDay = () => new Date(Date.UTC(2026, 0, ++day)).toISOString().slice(0, 10);
/**
 * The name is random because a second PIN user of the same name is refused as a duplicate, which
 * `tryAll` would report as a failure of another kind.
 */
const pinUser = () => ({ username: randomUUID(), pin: 'x' });

/** A new row of each table, as somebody might write it, and a change to it. */
const samples: Record<string, [row: (who: Person) => object | Promise<object>, change: object]> = {
  sales: [() => ({ customer_name: 'Luis', subtotal: 1, total: 1 }), { payment_methods: [] }],
  cash_balances: [() => ({ date: nextDay() }), { actual_cash: 5 }],
  shift_closures: [
    () => ({ date: nextDay(), start_time: '2026-01-01', end_time: '2026-01-01' }),
    { actual_cash: 5 },
  ],
  cash_day_openings: [
    async () => ({
      previous_cash_balance_id: await soda.add('cash_balances', { date: nextDay() }),
    }),
    { counted_cash: 5 },
  ],
  cash_withdrawals: [() => ({ ...cash, date: nextDay() }), { amount: 5 }],
  payment_methods: [() => ({ name: 'Vales', icon: 'cash' }), { is_active: false }],
  cash_withdrawal_deletions_history: [() => cash, { amount: 5 }],
  discount_application_history: [() => ({ discount_percent: 10 }), { discount_percent: 5 }],
  tab_item_deletions_history: [
    () => ({ product_name: 'Flan', removed_quantity: 1 }),
    { product_name: 'Arroz' },
  ],
  tab_deletions_history: [() => ({}), { items_count: 5 }],
  inventory_losses: [
    async () => ({
      item_type: 'product',
      product_id: await soda.addProduct(),
      item_name: 'Flan',
      unit: 'unit',
      quantity: 1,
      source: 'catalog',
    }),
    { quantity: 5 },
  ],
  organization_memberships: [
    async () => ({ user_id: (await soda.addPerson()).id, role: 'cashier' }),
    { role: 'accountant' },
  ],
  simple_users: [({ id }) => ({ ...pinUser(), created_by: id }), { role: 'manager' }],
  attendance_logs: [
    async ({ id }) => ({ user_id: id, event_type: 'clock_in', verification_method: 'pin' }),
    { event_type: 'clock_out' },
  ],
  biometric_faces: [
    ({ id }) => ({ user_id: id, face_id: randomUUID(), created_by: id }),
    { face_id: 'other' },
  ],
  biometric_terms_consents: [
    ({ id }) => ({ user_id: id, accepted_by: id, terms_version: '1', signature: 'Ana' }),
    { signature: 'Luis' },
  ],
  organization_messages: [
    () => ({ message_text: 'Hola', expires_at: '2026-12-31' }),
    { message_text: 'Adiós' },
  ],
  clients: [() => ({ name: 'Luis' }), { name: 'Ana' }],
};

/**
 * Gives four characters, one for each attempt, with a dash where it was refused: 'ra--' for
 * somebody who can read and add.
 */
async function tryAll(table: string, who: Person) {
  const rows = () => soda.as(who).from(table);
  // `organizations` and `profiles` have no sample, so they get an empty row and a change to
  // `updated_at`.
  const [make, change] = samples[table] ?? [() => ({}), { updated_at: new Date().toISOString() }];
  // For these two an existing row is used instead of a new one.
  const fixed = { organizations: soda.organizationId, profiles: colleague.id }[table];
  // Made by `soda.add` and not as `who`, so that there is a row to read, change and delete even
  // where `who` may not add one.
  const id = fixed ?? (await soda.add(table, (await make(who)) as Record<string, unknown>));
  const added = { id: randomUUID(), ...(!fixed && { organization_id: soda.organizationId }) };
  // The attempts run one after another, with the delete last because it takes away the row that
  // the others need. The insert doesn't ask for its row back: that would require the right to read
  // as well, and mix up two letters. The change and the delete do ask, to learn whether they hit
  // the row.
  const answers = [
    ['r', await rows().select('id').eq('id', id)],
    ['a', await rows().insert({ ...added, ...(await make(who)) })],
    ['c', await rows().update(change).eq('id', id).select('id')],
    ['d', await rows().delete().eq('id', id).select('id')],
  ] as const;
  return answers
    .map(([letter, { data, error }]) => {
      // Refused for another reason than rights, it would prove nothing.
      if (error && error.code !== '42501') return `(${error.message})`;
      // Row-level security often hides a row instead of raising an error, so a read, change or
      // delete that comes back empty counts as refused. A successful insert has no data at all,
      // and gets its letter.
      return error || data?.length === 0 ? '-' : letter;
    })
    .join('');
}

test.each(RIGHTS)(
  '%s: %s for admins, %s managers, %s cashiers, %s accountants',
  async (...line) => {
    // The rest of the line is the four rights and then the reason, which `slice` leaves out below.
    const [table, ...expected] = line;
    const found = [];
    for (const who of Object.values(roles)) found.push(await tryAll(table, who));
    expect(found).toEqual(expected.slice(0, 4));
  },
);

const managers: Role[] = ['admin', 'manager'];
const office: Role[] = [...managers, 'accountant'];
const everybody: Role[] = [...office, 'cashier'];

// An empty list means that no role may make the change. Each line changes a single column, on
// which the restoring below depends.
test.each<[what: string, who: Role[], why: string, changes: object]>([
  ['the address of the restaurant', [], 'registers find it by that', { slug: 'otra' }],
  ['whether it is active', [], 'no screen', { is_active: false }],
  ['the key of the tax service', managers, 'money', { mh_api_key: 'x' }],
  ['taxes', managers, 'money', { iva_rate: 1 }],
  ['the service charge', managers, 'money', { service_charge_rate: 1 }],
  ['the currency', managers, 'money', { currency: 'CRC' }],
  ['a switch', managers, 'money', { settings: { iva: { enabled: true } } }],
  ['the exchange rate', office, 'bookkeeping', { exchange_rate: 505 }],
  ['the name', office, 'bookkeeping', { name: 'Soda Nueva' }],
  ['who it is before the law', office, 'invoices', { settings: { legalIdentity: { name: 'X' } } }],
  ['printers', everybody, 'each tablet has its own', { settings: { printerSettings: { a: 1 } } }],
  ['bookings', everybody, 'cashiers take them', { reservation_max_pax_per_hour: 9 }],
])('%s may be changed by %j', async (_what, allowed, _why, changes) => {
  // The name of that one column, used for reading, for updating and for putting back.
  const columns = Object.keys(changes).join();
  const [before] = await soda.sql(`select ${columns} from organizations`);
  const able: Role[] = [];
  for (const [role, who] of Object.entries(roles)) {
    const { data } = await soda
      .as(who)
      .from('organizations')
      .update(changes)
      .eq('id', soda.organizationId)
      .select(columns);
    // No error is not enough: the answer has to show the new value, so a change that was dropped
    // or altered on the way doesn't count. The texts can be compared because the sample objects
    // have one key at each level, which leaves no order of keys to differ.
    if (JSON.stringify(data) === JSON.stringify([changes])) able.push(role as Role);
    // Put back after each role, so that the next one starts from the old value and really changes
    // something. There is no `where`, which is fine while the database holds one organization.
    await soda.sql(`update organizations set ${columns} = $1`, [before?.[columns]]);
  }
  // Both sides are sorted, since the groups above list the roles in another order than `roles`
  // does.
  expect(able.sort()).toEqual([...allowed].sort());
});

test('nobody changes their own rights, and the last admin stays one', async () => {
  // Gives the error code of the update, or undefined if there was no error.
  const change = async (who: Person, whose: Person, changes: object) => {
    const { error } = await soda
      .as(who)
      .from('organization_memberships')
      .update(changes)
      .eq('user_id', whose.id);
    return error?.code;
  };
  const { admin, manager } = roles;
  for (const changes of [{ role: 'admin' }, { permission_overrides: { maxDiscount: 100 } }]) {
    // Both a higher role and a wider personal limit are refused, and below an admin can't
    // deactivate themselves either.
    expect(await change(manager, manager, changes)).toBe('42501');
  }
  expect(await change(admin, admin, { is_active: false })).toBe('42501');
  for (const changes of [{ role: 'cashier' }, { is_active: false }]) {
    // A manager may change the membership of others, so this refusal is about the last admin.
    // PostgREST turns a code of the form PT409 into HTTP status 409, a conflict.
    expect(await change(manager, admin, changes)).toBe('PT409');
  }
  const second = await soda.addMember('admin');
  // With two admins, either may go, but not both. The requests run at the same time to show that
  // neither check overlooks the other's change.
  const both = [admin, second].map((whose) => change(manager, whose, { is_active: false }));
  // Which of the two wins is open. `sort` puts undefined last, so the result reads the same either
  // way.
  expect((await Promise.all(both)).sort()).toEqual(['PT409', undefined]);
});
