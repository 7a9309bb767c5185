import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { openTestProject } from '../../../backend/testing/project';
import { useAuthStore } from '../../session/auth-store';
import type { AppRole } from '../../session/permissions';
import { signIn } from '../../session/sign-in';
import { openOrganization, startDevice } from '../../session/testing/device';
import { membersService } from '../members-service';
import { withStoredOverrides } from '../permissions/overrides-service';
import { createOrReactivateMember } from './create-member';

const device = startDevice();
const project = await openTestProject('organization');
afterAll(project.close);
const soda = await openOrganization(project);
const ana = await soda.addAccount('ana@example.com', 'admin');
await soda.addAccount('caja@example.com', 'cashier');

const enter = (email = 'ana@example.com', password = 'gallo pinto') =>
  signIn(email, password, soda.slug);
const add = (email: string, role: AppRole = 'cashier', password = 'olla de carne') =>
  createOrReactivateMember(soda.id, ana, { email, password, fullName: 'Marcela Solís', role });
const find = async (email: string) => {
  const members = await membersService.listOrganizationMembersSettings(soda.id);
  return members.find(({ profile }) => profile?.username === email);
};

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  expect(await enter()).toEqual({ error: null });
});

test('a new member gets an account of their own, and who invited them stays signed in', async () => {
  const before = { ...device.stored };
  expect(await add(' Marcela@Example.com ', 'manager')).toMatchObject({ reactivated: false });
  expect(device.stored).toEqual(before);
  expect(useAuthStore.getState().user?.id).toBe(ana);
  expect(await find('marcela@example.com')).toMatchObject({
    role: 'manager',
    profile: { full_name: 'Marcela Solís' },
  });
  await expect(add('marcela@example.com')).rejects.toThrow('already an active member');
  expect(await enter('marcela@example.com', 'olla de carne')).toEqual({ error: null });
});

test('whoever was removed gets in no more, and comes back with the account they had', async () => {
  await add('esteban@example.com', 'manager');
  const member = await find('esteban@example.com');
  const id = member?.id ?? '';
  await membersService.updateMemberPermissionOverrides(id, 'manager', { deleteTab: false });
  await membersService.removeMember(id);
  expect(await find('esteban@example.com')).toBeUndefined();
  expect((await enter('esteban@example.com', 'olla de carne')).error?.message).toBe(
    'Invalid login credentials',
  );

  expect(await add('esteban@example.com', 'cashier', '')).toMatchObject({ id, reactivated: true });
  expect(await find('esteban@example.com')).toMatchObject({
    role: 'cashier',
    permissionOverrides: {},
  });
});

test('a permission that another manager took away stays away while others are changed', async () => {
  const { id = '' } = (await find('caja@example.com')) ?? {};
  const stored = { deleteTab: true, maxDiscount: 20 };
  await membersService.updateMemberPermissionOverrides(id, 'cashier', stored);
  const change = {
    id,
    opened: { deleteTab: true, maxDiscount: 5, manageProducts: true },
    overrides: { maxDiscount: 5, createWithdrawals: true },
  };
  expect(await withStoredOverrides('organization_memberships', change)).toEqual({
    maxDiscount: 20,
    createWithdrawals: true,
  });
});

test('an invitation that broke off after the account was made can be repeated', async () => {
  vi.spyOn(membersService, 'createMembership').mockRejectedValueOnce(new Error('Failed to fetch'));
  await expect(add('yuliana@example.com')).rejects.toThrow('Failed to fetch');
  expect(await add('yuliana@example.com')).toMatchObject({ reactivated: true });
});

test('a change that row security hides is no success', async () => {
  const admin = await find('ana@example.com');
  await enter('caja@example.com');
  const id = admin?.id ?? '';
  for (const change of [
    () => membersService.updateMemberRole(id, 'cashier'),
    () => membersService.removeMember(id),
    () => membersService.updateMemberPermissionOverrides(id, 'manager', { deleteTab: true }),
  ]) {
    await expect(change()).rejects.toThrow('was not applied');
  }
});
