/*
 * Signs up a demo organization and then tries the same form once more, expecting the second
 * sign-up to hand back an error in its result instead of throwing.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { connectAt } from '../../backend/local-network';
import { openTestProject } from '../../backend/testing/project';
import { createDemo } from './demo/create-demo';
import { createUserAndOrganization, type SignupNetwork } from './sign-up-organization';

const project = await openTestProject('empty');
afterAll(project.close);

/**
 * Answers true at each call, so the failure expected below can't come from a refusal by this stub.
 */
const registry = { registerOrganization: vi.fn(async () => true) };
const network: SignupNetwork = {
  registry,
  connect: connectAt(),
  origin: 'http://localhost',
};
const form = (slug: string, email = `${slug}@example.com`) => ({
  email,
  password: 'gallo pinto',
  confirmPassword: 'gallo pinto',
  fullName: 'Ana Vargas',
  organizationName: 'Soda Ana',
  organizationSlug: slug,
  supabaseUrl: project.url,
  supabaseAnonKey: project.publicKey,
  supabaseServiceKey: project.serviceKey,
});

beforeEach(() => {
  project.switches.clear();
  // Forgets the recorded calls but keeps the implementation, which goes on answering true.
  registry.registerOrganization.mockClear();
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

test('x', async () => {
  console.time('demo');
  await createDemo(form('demo'), [{ name: 'Marcela', role: 'manager', pin: '1234' }], network);
  console.timeEnd('demo');
  const r = await createUserAndOrganization(form('demo'), network);
  expect(r.error?.message).toBe('Failed to create organization');
  console.log(await project.sql('select count(*) from products'));
});
