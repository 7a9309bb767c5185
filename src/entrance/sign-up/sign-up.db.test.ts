/*
 * Runs the whole sign-up against a test project with a real database, while the registry is
 * replaced by two mocks. The tests share one project and build on each other, so their order
 * matters: the faults are checked while it is still empty, a later test builds the tables, and the
 * ones after that reuse its organization and user. Single answers of the project can be replaced
 * through its switches to imitate failures.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { connectAt } from '../../../backend/local-network';
import { openTestProject } from '../../../backend/testing/project';
import {
  createUserAndOrganization,
  type OrganizationSignupForm,
  type SignupNetwork,
} from './sign-up-organization';

const project = await openTestProject('empty');
afterAll(project.close);

const registerOrganization = vi.fn(async () => true);
/**
 * Answers undefined unless told otherwise, which the sign-up takes as a free slug.
 */
const getOrganizationBySlug = vi.fn<SignupNetwork['registry']['getOrganizationBySlug']>();
const network: SignupNetwork = {
  registry: { getOrganizationBySlug, registerOrganization },
  connect: connectAt(),
  origin: 'http://localhost',
};

/**
 * Gives the message of the failure, or undefined after a success. Without an address given, each
 * slug gets a user of its own.
 */
async function signUp(
  slug: string,
  email = `${slug}@example.com`,
  typed: Partial<OrganizationSignupForm> = {},
) {
  const { error } = await createUserAndOrganization(
    {
      email,
      password: 'gallo pinto',
      confirmPassword: 'gallo pinto',
      fullName: 'Ana Vargas',
      organizationName: 'Soda Ana',
      organizationSlug: slug,
      supabaseUrl: project.url,
      supabaseAnonKey: project.publicKey,
      supabaseServiceKey: project.serviceKey,
      ...typed,
    },
    network,
  );
  return error?.message;
}

test('where addresses are confirmed, the last step says so', async () => {
  // Has a project of its own, because the shared one must stay empty for the next test.
  const strict = await openTestProject('empty', { confirmEmail: true });
  const form = {
    email: 'eva@example.com',
    password: 'gallo pinto',
    confirmPassword: 'gallo pinto',
    fullName: 'Eva Mora',
    organizationName: 'Soda Eva',
    organizationSlug: 'eva',
    supabaseUrl: strict.url,
    supabaseAnonKey: strict.publicKey,
    supabaseServiceKey: strict.serviceKey,
  };
  const answer = await createUserAndOrganization(form, network);
  // Closed before the assertion, so that a failed one does not leave it open.
  await strict.close();
  expect(answer).toEqual({ error: null, mustConfirm: true });
});

/**
 * Reads with the public key and a signed-in user, so the result is what that person may see, not
 * what the database holds.
 */
async function organizationSeenBy(email: string) {
  const client = connectAt()({ url: project.url, anonKey: project.publicKey });
  await client.auth.signInWithPassword({ email, password: 'gallo pinto' });
  const { data } = await client
    .from('organizations')
    .select('slug, payment_methods(default_payment_method_id), organization_memberships(role)')
    .throwOnError();
  return data.map(({ slug, payment_methods: methods, organization_memberships: members }) => ({
    slug,
    roles: members.map(({ role }) => role),
    payments: methods.map((method) => method.default_payment_method_id).sort(),
  }));
}

/**
 * All seven kinds exactly once: a kind missing or added twice by a repeated sign-up would show up
 * here.
 */
const complete = (slug: string) => ({ slug, roles: ['admin'], payments: [1, 2, 3, 4, 5, 6, 7] });

// Clearing the mock forgets its calls but keeps its answer of true. The console is silenced
// because the failures provoked here are logged.
beforeEach(() => {
  project.switches.clear();
  registerOrganization.mockClear();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

test('a wrong field is named before anything is built', async () => {
  const { url, publicKey, serviceKey } = project;
  const faultOf = (typed: Partial<OrganizationSignupForm>) => signUp('ana', undefined, typed);
  const other = url.replace('//', '//other-');
  // Nothing is expected to listen on this port, so this stands for no answer at all, where the
  // other address stands for a wrong host.
  const silent = 'http://luna.localhost:1';
  const broken = (key: string) => `${key.slice(0, -4)}AAAA`;

  expect(await faultOf({ supabaseUrl: 'luna' })).toMatch(/^URL de Supabase: escribe/);
  expect(await faultOf({ supabaseUrl: other })).toMatch(/^URL de Supabase: ningún proyecto/);
  expect(await faultOf({ supabaseUrl: silent })).toMatch(/^URL de Supabase: ningún proyecto/);
  expect(await faultOf({ supabaseAnonKey: serviceKey, supabaseServiceKey: publicKey })).toMatch(
    /^Las dos claves están cambiadas/,
  );
  expect(await faultOf({ supabaseAnonKey: serviceKey })).toMatch(
    /^Anon Key: esta es la clave priv/,
  );
  // Both fields now hold the public key. That passes the look at the keys themselves, and only the
  // project's refusal to run exec_sql gives it away.
  expect(await faultOf({ supabaseServiceKey: publicKey })).toMatch(/^Service Role Key: esta no/);
  expect(await faultOf({ supabaseServiceKey: broken(serviceKey) })).toMatch(
    /^Service Role Key: el/,
  );
  expect(await faultOf({ supabaseAnonKey: broken(publicKey) })).toMatch(/^Anon Key: el proyecto/);

  // Valid for one lookup only. The slug counts as taken because the address differs; with the
  // project's own address the sign-up would go on.
  getOrganizationBySlug.mockResolvedValueOnce({
    id: '1',
    organizationSlug: 'ana',
    supabaseUrl: other,
    supabaseAnonKey: publicKey,
    isActive: true,
  });
  expect(await faultOf({})).toMatch(/^Identificador único: "ana" ya está en uso/);

  const body = '{"code": "PGRST202", "message": "Could not find the function public.exec_sql"}';
  // A 404 also stands for a wrong address, so this holds only while the missing function is tested
  // for first.
  project.switches.set('POST /rest/v1/rpc/exec_sql', { status: 404, headers: {}, body });
  expect(await faultOf({})).toMatch(/le falta la función exec_sql/);

  // to_regclass gives null for a table that does not exist, which shows that none of the attempts
  // above got as far as the scripts.
  const rows = await project.sql("select to_regclass('public.organizations') as built");
  expect(rows).toEqual([{ built: null }]);
});

test('a project without its tables is not registered', async () => {
  await project.sql('drop publication supabase_realtime');
  expect(await signUp('ana')).toBe('Failed to create organization schema');
  // Put back before the next assertion, as the tests below need the scripts to succeed.
  await project.sql('create publication supabase_realtime');
  expect(registerOrganization).not.toHaveBeenCalled();
});

test('signing up gives an organization to work with, and closes the door it came through', async () => {
  // Opens the function to everybody first, so that the refusal at the end proves that the sign-up
  // took this right away.
  await project.sql('grant execute on function exec_sql to public, anon, authenticated');
  expect(await signUp('ana', 'Ana@Example.com ')).toBeUndefined();
  expect(registerOrganization).toHaveBeenCalledWith('ana', project.url, project.publicKey);
  expect(await organizationSeenBy('ana@example.com')).toEqual([complete('ana')]);

  const { error } = await project.asAnyone().rpc('exec_sql', { sql: 'create table stolen ()' });
  expect(error?.code).toBe('42501');
});

test('the same person may have a second organization, but nobody the same one again', async () => {
  // Relies on the user made in the test before, who is found by address and gets a second
  // membership.
  expect(await signUp('ana-dos', 'ana@example.com')).toBeUndefined();
  expect(await organizationSeenBy('ana@example.com')).toHaveLength(2);
  // The registry mock raises no objection here; the refusal comes from the database, where the
  // slug exists and its organization has a member.
  expect(await signUp('ana', 'luis@example.com')).toBe('Failed to create organization');
});

test.each([
  ['organization', 'POST /rest/v1/organizations', 'Failed to create organization'],
  ['user', 'POST /auth/v1/signup', 'Failed to create user'],
  ['membership', 'POST /rest/v1/organization_memberships', 'Failed to create membership'],
])(
  'a sign-up that broke off at the %s is finished by the next one',
  async (step, route, message) => {
    const answer = { status: 500, headers: {}, body: '{"message": "No"}' };
    // Nothing here clears the switch before the second attempt, so it must hold for one request
    // only.
    project.switches.set(route, answer);
    expect(await signUp(`broken-${step}`)).toBe(message);
    // What the second attempt finds depends on the step: after a failed user, for instance, an
    // organization without members, which it takes over instead of refusing the slug.
    expect(await signUp(`broken-${step}`)).toBeUndefined();
    expect(await organizationSeenBy(`broken-${step}@example.com`)).toEqual([
      complete(`broken-${step}`),
    ]);
  },
);
