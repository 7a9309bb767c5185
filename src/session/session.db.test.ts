/*
 * Runs sign-in, sign-out, restart and PIN changeover of one device against a test project.
 * Project, accounts and organization are set up once, so rows that one test changes are still
 * changed in the next. Before each test ana signs in again as the member at work. Broken answers
 * are staged through project.switches, which is emptied after each test.
 */
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openTestProject } from '../../backend/testing/project';
import { createBackendClient } from '../data/backend-client';
import { queryClient } from '../data/query-client';
import { getBackendClient, tenantService } from '../data/tenant-service';
import { isExpiredSession } from '../platform/failures';
import { setNavigateFunction } from '../platform/navigation';
import { setBackendReachable } from '../platform/reachability';
import { useAuthStore } from './auth-store';
import { registerOfflineWrites } from './offline-writes';
import { organizationQuery } from './organization-query';
import { OrganizationDataService } from './organization-service';
import { signInSimpleUser } from './pin-sign-in';
import { refreshSession } from './refresh-session';
import { startSession } from './restore-session';
import { signIn } from './sign-in';
import { signOut } from './sign-out';
import { simpleUsersService } from './simple-users-service';
import { openOrganization, startDevice } from './testing/device';
import { hasRole } from './use-permissions';

const device = startDevice();
const project = await openTestProject('organization');
afterAll(project.close);
const soda = await openOrganization(project);
await soda.addAccount('ana@example.com', 'admin');
await soda.addAccount('caja@example.com', 'cashier');
// Given no role: this account has a valid password but is no member of the organization.
await soda.addAccount('stranger@example.com');

const visited: string[] = [];
const writes = {
  count: async () => 0,
  replay: vi.fn(async () => {}),
  discard: vi.fn(async () => {}),
};
// Paths are only recorded, so a test can tell where the app wanted to go.
setNavigateFunction((path) => visited.push(path));
registerOfflineWrites(writes);

const auth = () => useAuthStore.getState();
const enter = (email = 'ana@example.com', password = 'gallo pinto') =>
  signIn(email, password, soda.slug);
const storedSignIns = () => Object.keys(device.stored).filter((key) => key.startsWith('sb-'));

/** What a reload of the page leaves: the storage, and nothing in memory. */
async function reload() {
  // Disconnected first, so that startSession has to open the organization anew, as a fresh page
  // would.
  tenantService.disconnect();
  const { isInWaitingScreen, activeOperator } = auth();
  useAuthStore.setState(useAuthStore.getInitialState());
  // Resetting the store also drops these two, which a real page would get back from the device.
  // The session is left out on purpose: startSession must find it in the storage.
  useAuthStore.setState({ isInWaitingScreen, activeOperator });
  await startSession();
}

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(await enter()).toEqual({ error: null });
  // Emptied only after the sign-in, so that its own navigation and calls do not count in the test.
  // Clearing the mocks forgets their calls but leaves the console silent.
  visited.length = 0;
  vi.clearAllMocks();
});
afterEach(() => project.switches.clear());

test('a refused sign-in leaves the member who is there at work', async () => {
  const before = auth().session;
  const wrongPassword = await enter('caja@example.com', 'gallo');
  const notAMember = await enter('stranger@example.com');
  project.switches.set(
    '/rest/v1/organizations',
    { status: 500, body: '{"message":"Full"}' },
    'every',
  );
  const outOfOrder = await enter();
  // Has to come before the query at the end of this test, which reads the same path.
  project.switches.clear();

  // Someone who is no member gets the same message as a wrong password.
  expect(wrongPassword.error?.message).toBe('Invalid login credentials');
  expect(notAMember.error?.message).toBe('Invalid login credentials');
  expect(outOfOrder.error?.message).toBe('Full');
  expect(auth()).toMatchObject({
    session: before,
    loading: false,
    activeOperator: { type: 'member' },
  });
  // Shows that the client in use still works with the member's sign-in after three failures.
  expect((await getBackendClient().from('organizations').select('name')).data).toHaveLength(1);
});

test('signing out ends the sign-in of this device only, and what was not sent', async () => {
  // Its own storage key keeps this session apart from the one on the device, as on a second
  // tablet.
  const otherTablet = createBackendClient(
    { url: project.url, anonKey: project.publicKey },
    { authStorageKey: 'other tablet' },
  );
  await otherTablet.auth.signInWithPassword({ email: 'ana@example.com', password: 'gallo pinto' });

  await signOut();
  expect(auth()).toMatchObject({ user: null, isAuthenticated: false, activeOperator: null });
  expect(storedSignIns()).toEqual([]);
  expect(device.stored.currentOrganizationSlug).toBe(soda.slug);
  expect(writes.discard).toHaveBeenCalledOnce();
  expect(visited).toEqual(['/auth']);
  // This refresh would fail if signing out had ended all sign-ins of the account.
  expect((await otherTablet.auth.refreshSession()).error).toBeNull();

  await reload();
  expect(auth()).toMatchObject({ isAuthenticated: false, loading: false });
});

test('nobody signed in reads an error, never an empty list', async () => {
  // Only the storage is emptied; the auth store still takes ana for signed in. The error therefore
  // has to come from the request itself.
  for (const key of storedSignIns()) delete device.stored[key];
  const { data, error } = await getBackendClient().from('tabs').select('id');
  expect(data).toBeNull();
  expect(isExpiredSession(error)).toBe(true);
  expect(await refreshSession()).toBe(false);
});

test('a sign-in that is renewed too late does not bring back who has left', async () => {
  // Not awaited: renew has already picked its client when the next line disconnects. Once the
  // answer comes, currentClient gives another client, so the new session is dropped and the result
  // is false.
  const renewing = refreshSession();
  tenantService.disconnect();
  auth().clearAuthState();
  expect(await renewing).toBe(false);
  expect(auth()).toMatchObject({ user: null, isAuthenticated: false });
});

test('a device that was here before is at work again without an answer from the backend', async () => {
  const simpleUser = await simpleUsersService.createSimpleUser({
    username: 'Beto',
    pin: '0412',
    organizationId: soda.id,
  });
  expect((await signInSimpleUser(simpleUser.id, '0413', soda.slug)).error?.message).toBe(
    'INVALID_SIMPLE_USER_PIN',
  );
  expect(await signInSimpleUser(simpleUser.id, '0412', soda.slug)).toEqual({ error: null });

  // Put back at the end of this test, as the ones after it need the network.
  const online = fetch;
  // Offline, and the sign-in has expired meanwhile.
  vi.stubGlobal('fetch', async () => {
    // A real fetch also rejects with a TypeError when the network fails.
    throw new TypeError('Failed to fetch');
  });
  const [key = ''] = storedSignIns();
  const session = JSON.parse(device.stored[key] ?? '');
  // expires_at counts seconds since 1970, so 1 is long past. The session cannot be renewed without
  // a network, and the start must still count as signed in.
  device.stored[key] = JSON.stringify({ ...session, expires_at: 1 });
  await reload();
  const operator = { type: 'simple_user', id: simpleUser.id, username: 'Beto' };
  expect(auth()).toMatchObject({ isAuthenticated: true, loading: false, activeOperator: operator });
  // restoreOperator does not await the confirmation, so the warning may come after reload has
  // ended. Only then does the next check prove that the operator was left in place.
  await vi.waitFor(() =>
    expect(console.warn).toHaveBeenCalledWith(
      '[Auth] Offline cold start: restoring persisted operator',
    ),
  );
  expect(auth().activeOperator).toMatchObject(operator);

  // And people take turns.
  setBackendReachable(false);
  auth().clearActiveOperator();
  // No request gets through here, so a right and a wrong PIN must be told apart by what the device
  // itself holds.
  const wrong = await signInSimpleUser(simpleUser.id, '0413', soda.slug);
  expect(wrong.error?.message).toBe('INVALID_SIMPLE_USER_PIN');
  expect(await signInSimpleUser(simpleUser.id, '0412', soda.slug)).toEqual({ error: null });
  expect(auth().activeOperator).toMatchObject(operator);
  setBackendReachable(true);
  vi.stubGlobal('fetch', online);
});

/**
 * A staleTime of 0 makes this ask the backend even when the cache is fresh.
 */
const readOrganization = () =>
  queryClient.fetchQuery({ ...organizationQuery(soda.slug), staleTime: 0 });

test('a connection that breaks while the organization is read takes away no rights', async () => {
  // Puts a good answer with the admin role into the cache, which the broken read must not replace
  // with no role.
  await readOrganization();
  project.switches.set('/rest/v1/organization_memberships', 'refuse', 'every');
  // Whether the read fails or not is left open; what counts is the role that remains.
  await Promise.allSettled([readOrganization()]);
  project.switches.clear();
  expect(hasRole('admin')).toBe(true);
});

// The last column is the action that must discover the deactivation: a restart, or a mere read of
// the organization.
test.each([
  ['at the next start', 'Carla', reload],
  ['at the next look at the organization', 'Marta', readOrganization],
])('a PIN user who was deactivated stops working %s', async (_, username, look) => {
  const { id } = await simpleUsersService.createSimpleUser({
    username,
    pin: '1111',
    organizationId: soda.id,
  });
  await signInSimpleUser(id, '1111', soda.slug);
  // Still allowed although the PIN user is the operator, because requests run under the sign-in of
  // ana, an admin.
  await simpleUsersService.deactivateSimpleUser(id);
  await look();
  // The operator may be checked in the background, so the change of screen can come after look has
  // ended.
  await vi.waitFor(() => expect(visited).toEqual(['/fast-switch']));
  expect(auth()).toMatchObject({ activeOperator: null, isInWaitingScreen: true });
});

test('the right PIN is not called wrong where the member on the device was removed', async () => {
  const { id } = await simpleUsersService.createSimpleUser({
    username: 'Fabián',
    pin: '5555',
    organizationId: soda.id,
  });
  // Changes the row by SQL, past the app, so nothing on the device hears of it.
  const setActive = (isActive: boolean) =>
    project.sql(
      `update organization_memberships m set is_active = $1
       from profiles p where p.id = m.user_id and p.username = 'ana@example.com'`,
      [isActive],
    );
  await setActive(false);
  // The PIN is right, so INVALID_SIMPLE_USER_PIN would send the person looking for the wrong
  // mistake.
  expect((await signInSimpleUser(id, '5555', soda.slug)).error?.name).toBe('MEMBER_NEEDED');
  // Later tests sign in as ana too and need her membership active again.
  await setActive(true);
  expect(await signInSimpleUser(id, '5555', soda.slug)).toEqual({ error: null });
});

test('a change that row security hides is reported', async () => {
  const { id } = await simpleUsersService.createSimpleUser({
    username: 'Dani',
    pin: '2222',
    organizationId: soda.id,
  });
  // An update of rows that row security hides changes nothing and reports no error. The service
  // has to notice by itself that no row was changed.
  await enter('caja@example.com');
  await expect(simpleUsersService.resetPIN(id, '3333')).rejects.toThrow(
    'PIN update was not applied',
  );
  await expect(simpleUsersService.deactivateSimpleUser(id)).rejects.toThrow(
    'Status update was not applied',
  );
});

test('the organization comes with what its operator is in it', async () => {
  const read = async () => {
    const { organization, membership } = await readOrganization();
    return [organization?.name, membership?.role, membership?.permissionOverrides];
  };
  const { id } = await simpleUsersService.createSimpleUser({
    username: 'Eva',
    pin: '4444',
    organizationId: soda.id,
  });
  await simpleUsersService.updateSimpleUserPermissionOverrides(
    id,
    'cashier',
    { deleteTab: true, maxDiscount: 30 },
    soda.id,
  );
  // Eva has overrides by now, but ana is the operator, so her own role and no overrides are
  // expected.
  expect(await read()).toEqual(['Soda Tapia', 'admin', {}]);
  await signInSimpleUser(id, '4444', soda.slug);
  // The backend sign-in is the same as before; only the operator has changed. Of the two overrides
  // given above, maxDiscount does not appear in the membership.
  expect(await read()).toEqual(['Soda Tapia', 'cashier', { deleteTab: true }]);

  const saved = await OrganizationDataService.updateOrganization(soda.id, {
    ivaRate: 0,
    reservationClosedWeekdays: [],
    settings: { showExpectedCash: false },
  });
  expect(saved).toMatchObject({ name: 'Soda Tapia', settings: { showExpectedCash: false } });
  // A rate of 0 reads back as undefined, while the service charge, not named in the change, keeps
  // its 10.
  expect(saved.ivaRate).toBeUndefined();
  expect(saved.serviceChargeRate).toBe(10);

  await enter();
  // Brings the membership of ana into the cache, in place of the one read for Eva.
  await read();
  expect(hasRole('admin')).toBe(true);
  await enter('caja@example.com');
  // Nothing is read explicitly after this sign-in: the admin role cached for ana must not pass to
  // the cashier.
  expect(hasRole('admin')).toBe(false);
});

test('devices that change different settings at once keep each other’s change', async () => {
  const changes = [
    { settings: { showIvaLabels: false } },
    { settings: { iva: { enabled: true } }, ivaRate: 13 },
    { settings: { showExpectedCash: undefined } },
    { settings: () => ({ printerSettings: { bar: 1 } }) },
  ];
  // Calls the service directly, since saveOrganization would run the changes one after another and
  // there would be no overlap to test.
  await Promise.all(
    changes.map((change) => OrganizationDataService.updateOrganization(soda.id, change)),
  );
  const saved = await OrganizationDataService.getOrganizationBySlug(soda.slug);
  // The test before stored showExpectedCash as false; naming it with undefined has to take it out,
  // while the keys from the other changes all remain.
  expect(saved.settings).toEqual({
    showIvaLabels: false,
    iva: { enabled: true },
    printerSettings: { bar: 1 },
  });
  expect(saved.ivaRate).toBe(13);
});
