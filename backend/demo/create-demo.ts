/*
 * Signs up an organization through the ordinary sign-up and then fills it with a restaurant's
 * data, from the catalog to past sales, an open evening and reservations. `createDemo` holds the
 * order: it clears the slug, signs up, looks up the new organization and its admin, and then
 * awaits one step after another. The helpers share no state beyond the client and the ids passed
 * to them. A step that throws ends the run and leaves what was already written, which the next run
 * deletes by slug.
 */
import type { BackendClient } from '../../src/data/backend-client';
import {
  createUserAndOrganization,
  type OrganizationSignupForm,
  type SignupNetwork,
} from '../../src/entrance/sign-up/sign-up-organization';
import { generateUuid } from '../../src/platform/uuid';
import { hashPin } from '../../src/session/pin-hash';
import { acceptedOrder } from '../practice/ordering-channel/orders';
import { placeOrder } from '../practice/ordering-channel/place-order';
import { addAttendance } from './add-attendance';
import { addDeliveries } from './add-deliveries';
import { addEvening } from './add-evening';
import { addBundle, addConfigurable, addMenu } from './add-menu';
import { addMishaps } from './add-mishaps';
import { addReservations } from './add-reservations';
import { addModifiers, addSupplies } from './add-supplies';
import { addCustomers } from './customers';
import { addPastCloses } from './past-closes';
import { addPastSales } from './past-sales';
import { printerSettings } from './printers';
import { EXCHANGE_RATE, inserting } from './rows';
import { rooms } from './supplies';

export interface DemoPinUser {
  name: string;
  role: 'cashier' | 'manager';
  /**
   * In plain digits here; `addPinUsers` hashes it, and the table gets only the hash.
   */
  pin: string;
}

/** A soda in San José, signed up as any other organization and then filled. */
export async function createDemo(
  form: OrganizationSignupForm,
  pinUsers: DemoPinUser[],
  network: SignupNetwork,
) {
  // Connects with the service key in the place of the public one, so row-level security does not
  // hold back the inserts below. No session is stored or refreshed, as a script has no use for
  // one.
  const client = network.connect(
    { url: form.supabaseUrl, anonKey: form.supabaseServiceKey },
    { persistSession: false, autoRefreshToken: false, authStorageKey: 'demo' },
  );
  // Has to come before the sign-up, which uses the same slug; afterwards it would delete the new
  // organization.
  await forgetUnfinished(client, form.organizationSlug);
  const { error } = await createUserAndOrganization(form, network);
  if (error) throw error;

  // `single` together with `throwOnError` stops the run unless exactly one organization has the
  // slug.
  const { data: organization } = await client
    .from('organizations')
    .select('id, organization_memberships(user_id)')
    .eq('slug', form.organizationSlug)
    .single()
    .throwOnError();
  // The organization is new, so its first membership is taken for the admin, whose id then stands
  // as the author of much of what follows.
  const [admin] = organization.organization_memberships;
  if (!admin) throw new Error('The demo has no admin.');

  await describeSoda(client, organization.id);
  await namePaymentMethods(client, organization.id);
  // The catalog goes in ahead of deliveries, sales and the evening, and the PIN users ahead of the
  // evening and the past closes, which are handed the same list.
  await fillCatalog(client, organization.id);
  await addDeliveries(inserting(client), organization.id, admin.user_id);
  await addTables(client, organization.id);
  await addCustomers(inserting(client), organization.id);
  await addNotices(client, organization.id, admin.user_id);
  await addPinUsers(client, organization.id, admin.user_id, pinUsers);
  await addPastSales(client, organization.id, admin.user_id);
  await addAttendance(client, organization.id, admin.user_id);
  await addEvening(client, organization.id, admin.user_id, pinUsers);
  await placeOrder(client, acceptedOrder);
  await addPastCloses(client, organization.id, admin.user_id, pinUsers);
  await addMishaps(client, organization.id, admin.user_id);
  await addReservations(client, organization.id, admin.user_id);
}

/** Half a menu from a start that was interrupted. */
async function forgetUnfinished(client: BackendClient, slug: string) {
  // The slug is the only condition: a finished demo under it is deleted just like a half-filled
  // one.
  const { error } = await client.from('organizations').delete().eq('slug', slug);
  // PostgREST answers PGRST205 when it does not know the table. On an empty database that only
  // means there is nothing to forget; any other error stops the run.
  if (error && error.code !== 'PGRST205') throw error;
}

/**
 * Writes `settings` as one whole value, so a key that the sign-up put there and that is not listed
 * here does not survive.
 */
async function describeSoda(client: BackendClient, organizationId: string) {
  await client
    .from('organizations')
    .update({
      slogan: 'Comida casera desde 1987',
      address: 'Avenida 10, calle 21, barrio Luján, San José',
      phone: '2222-8745',
      email: 'hola@sodalaamistad.example',
      currency: 'CRC',
      exchange_rate: EXCHANGE_RATE,
      iva_rate: 13,
      service_charge_rate: 10,
      digital_invoices_enabled: true,
      // Only the service for practice takes it.
      mh_api_key: `practica-${generateUuid()}`,
      settings: {
        iva: { enabled: true },
        serviceCharge: { enabled: true },
        showIvaLabels: true,
        showExpectedCash: true,
        allowSalesSummaryVisualization: true,
        invoiceLanguage: 'es',
        printerSettings: printerSettings(),
        legalIdentity: { name: 'Soda La Amistad S.R.L.', idNumber: '3-102-000000' },
      },
    })
    .eq('id', organizationId)
    .throwOnError();
}

/** The names of a new organization are a mix of languages; a soda writes them its own way. */
async function namePaymentMethods(client: BackendClient, organizationId: string) {
  // The keys are values of `default_payment_method_id`. `Object.entries` turns them into strings,
  // hence the `Number` below. An update that matches no row is no error, so a kind the
  // organization lacks is passed over silently.
  const names = { 1: 'Dólares', 3: 'SINPE Móvil', 4: 'Tarjeta', 6: 'Personal' };
  for (const [kind, name] of Object.entries(names)) {
    await client
      .from('payment_methods')
      .update({ name })
      .eq('organization_id', organizationId)
      .eq('default_payment_method_id', Number(kind))
      .throwOnError();
  }
}

/**
 * Each step needs ids from the one before: modifiers need the ingredients, the menu needs the
 * modifier categories, and the bundle and the configurable dish need the products.
 */
async function fillCatalog(client: BackendClient, organizationId: string) {
  const insert = inserting(client);
  const { ingredientIds, providerIds } = await addSupplies(insert, organizationId);
  const modifierCategories = await addModifiers(insert, organizationId, ingredientIds);
  const productIds = await addMenu(
    insert,
    organizationId,
    ingredientIds,
    providerIds,
    modifierCategories,
  );
  await addBundle(insert, organizationId, productIds);
  await addConfigurable(insert, organizationId, productIds, ingredientIds);
}

async function addTables(client: BackendClient, organization_id: string) {
  // Counts on across the rooms, so no number comes twice: if the first room has rows of 3 and 2,
  // it gets tables 1 to 5 and the next room starts at 6.
  let number = 0;
  for (const { name, rows } of rooms) {
    // The database gives the room its id, and its tables need it, so the rooms go in one by one.
    const { data: room } = await client
      .from('organization_rooms')
      .insert({ name, organization_id })
      .select('id')
      .single()
      .throwOnError();
    // Each entry of `rows` is the number of tables in that row. The third table of the second row
    // stands at x = 48 + 2 × 156 = 360 and y = 72 + 180 = 252; with a width of 100, neighbors are
    // 56 apart.
    const tables = rows.flatMap((count, row) =>
      Array.from({ length: count }, (_, place) => {
        number += 1;
        return {
          number,
          name: `Mesa ${number}`,
          position_x: 48 + place * 156,
          position_y: 72 + row * 180,
          width: 100,
          height: 70,
          room_id: room.id,
          organization_id,
        };
      }),
    );
    await inserting(client)('organization_tables', tables);
  }
}

async function addNotices(client: BackendClient, organization_id: string, created_by: string) {
  // Negative days lie in the past: the second notice expired two days ago, so there is one current
  // and one expired.
  const daysFromNow = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
  const notices = [
    { message_text: 'Esta semana el casado lleva ensalada rusa.', expires_at: daysFromNow(7) },
    { message_text: 'El domingo cerramos a las 4.', expires_at: daysFromNow(-2), is_urgent: true },
  ];
  // `is_urgent: false` stands before the spread, so a notice that sets it wins.
  await inserting(client)(
    'organization_messages',
    notices.map((notice) => ({ is_urgent: false, ...notice, organization_id, created_by })),
  );
}

async function addPinUsers(
  client: BackendClient,
  organization_id: string,
  created_by: string,
  pinUsers: DemoPinUser[],
) {
  // Hashing is asynchronous, so this is a list of promises; `Promise.all` below waits for them and
  // keeps the order of `pinUsers`.
  const rows = pinUsers.map(async ({ name, role, pin }) => ({
    username: name,
    role,
    pin: await hashPin(pin),
    created_by,
    organization_id,
  }));
  await inserting(client)('simple_users', await Promise.all(rows));
}
