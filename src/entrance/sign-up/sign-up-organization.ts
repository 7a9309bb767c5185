import {
  type BackendClient,
  type BackendClientOptions,
  createBackendClient,
} from '../../data/backend-client';
import { validateConnection } from '../../data/connection-probe';
import { untilAnswered } from '../../data/register-write';
import type { RegistryClient } from '../../data/registry-client';
import { tenantService } from '../../data/tenant-service';
import type { BackendConfig } from '../../platform/known-backends';
import { findProjectFault } from './check-project';
import { createOrganizationSchema } from './create-schema';
import { createDefaultPaymentMethods } from './default-payment-methods';

/** What the person signing up typed, as the wizard holds it. */
export interface OrganizationSignupForm {
  email: string;
  password: string;
  confirmPassword: string;
  fullName: string;
  organizationName: string;
  organizationSlug: string;
  supabaseUrl: string;
  supabaseAnonKey: string;
  /** Opens everything in the project. It is kept nowhere and sent to nobody but the project. */
  supabaseServiceKey: string;
}

/** How the outside is reached; the page's own way unless told otherwise. */
export interface SignupNetwork {
  registry: Pick<RegistryClient, 'getOrganizationBySlug' | 'registerOrganization'>;
  connect: (config: BackendConfig, options?: BackendClientOptions) => BackendClient;
  /** The program's address, to which the confirmation mail leads back. */
  origin: string;
}

const pageNetwork = (): SignupNetwork => ({
  registry: tenantService.registry,
  connect: createBackendClient,
  origin: window.location.origin,
});

/** Beside the sign-in that the device may be working with, and gone with the page. */
const throwaway = { persistSession: false, autoRefreshToken: false };

/**
 * Turns an empty project into an organization with its first admin. After a failure the same form may
 * be sent again: each step finds what is there and goes on.
 */
export async function createUserAndOrganization(
  form: OrganizationSignupForm,
  network = pageNetwork(),
): Promise<{ error: Error | null; mustConfirm?: boolean }> {
  try {
    await signUp(form, network);
    return { error: null, mustConfirm: await mustConfirm(form, network) };
  } catch (error) {
    console.error('Error in registerUserAndOrganization:', error);
    return { error: error instanceof Error ? error : new Error('Unknown error') };
  }
}

async function signUp(form: OrganizationSignupForm, { registry, connect, origin }: SignupNetwork) {
  const project = { url: form.supabaseUrl.trim(), anonKey: form.supabaseAnonKey.trim() };
  const serviceKey = form.supabaseServiceKey.trim();
  const taken = await registry.getOrganizationBySlug(form.organizationSlug);
  if (taken && taken.supabaseUrl !== project.url.replace(/\/+$/, '')) {
    throw new Error(`Identificador único: "${form.organizationSlug}" ya está en uso, elige otro.`);
  }
  const fault = await findProjectFault({ ...project, serviceKey }, (anonKey, authStorageKey) =>
    connect({ url: project.url, anonKey }, { ...throwaway, authStorageKey }),
  );
  if (fault) throw new Error(fault);

  const service = connect(
    { url: project.url, anonKey: serviceKey },
    // Over the data of a busy restaurant a script may take its time.
    { ...throwaway, authStorageKey: 'sign-up-service', timeLimitMs: 120_000 },
  );

  await orElse('Failed to create organization schema', createOrganizationSchema(service));
  // Only now: a slug must not lead to a project without tables.
  if (!(await registry.registerOrganization(form.organizationSlug, project.url, project.anonKey))) {
    throw new Error('Failed to register organization in registry');
  }
  await validateConnection(project, connect);

  const organizationId = await orElse(
    'Failed to create organization',
    createOrganization(service, form),
  );
  await createDefaultPaymentMethods(organizationId, service).catch((error) =>
    console.error('Error creating default payment methods:', error),
  );
  const userId = await orElse(
    'Failed to create user',
    findUser(service, form).then((found) => found ?? createUser(project, form, connect, origin)),
  );
  // Last of all, since an organization with a member counts as signed up.
  await orElse('Failed to create membership', createMembership(service, userId, organizationId));
}

/** Whether the mail with the link has to be opened before the first sign-in. */
async function mustConfirm(form: OrganizationSignupForm, { connect }: SignupNetwork) {
  const project = { url: form.supabaseUrl.trim(), anonKey: form.supabaseAnonKey.trim() };
  const { auth } = connect(project, { ...throwaway, authStorageKey: 'sign-up-check' });
  const { email, password } = form;
  const { error } = await auth.signInWithPassword({ email: email.trim(), password });
  if (!error) await auth.signOut({ scope: 'local' });
  return error?.code === 'email_not_confirmed';
}

/** The person is told which step failed, the console why. */
const orElse = <Result>(message: string, step: Promise<Result>) =>
  step.catch((cause) => {
    throw new Error(message, { cause });
  });

async function createOrganization(service: BackendClient, form: OrganizationSignupForm) {
  const { data, error } = await service
    .from('organizations')
    .insert({ name: form.organizationName, slug: form.organizationSlug, is_active: true })
    .select('id')
    .single();
  if (data) return data.id;
  if (error.code !== '23505') throw error;

  // Left behind by a sign-up that broke off, or somebody's own: those have members.
  const { data: present } = await service
    .from('organizations')
    .select('id, organization_memberships(id)')
    .eq('slug', form.organizationSlug)
    .single()
    .throwOnError();
  if (present.organization_memberships.length > 0) throw error;
  return present.id;
}

/** Somebody who already belongs to another organization of the same project. */
async function findUser(service: BackendClient, form: OrganizationSignupForm) {
  const { data } = await service
    .from('profiles')
    .select('id')
    .eq('username', form.email.trim().toLowerCase())
    .limit(1)
    .maybeSingle()
    .throwOnError();
  return data?.id;
}

async function createUser(
  project: BackendConfig,
  form: OrganizationSignupForm,
  connect: SignupNetwork['connect'],
  origin: string,
) {
  const { auth } = connect(project, { ...throwaway, authStorageKey: 'sign-up' });
  const credentials = { email: form.email.trim(), password: form.password };
  const { data, error } = await auth.signUp({
    ...credentials,
    options: {
      data: { full_name: form.fullName },
      emailRedirectTo: `${origin}/auth?org=${encodeURIComponent(form.organizationSlug)}`,
    },
  });
  // For an address that has an account the service makes up a user, without any identity.
  if (data.user?.identities?.length) return data.user.id;

  const { data: known } = await auth.signInWithPassword(credentials);
  if (known.user) return known.user.id;
  throw error ?? new Error('There is an account with this address and another password.');
}

async function createMembership(service: BackendClient, userId: string, organizationId: string) {
  // If only the answer was lost, sending the form again would find the organization taken.
  await untilAnswered(() =>
    service
      .from('organization_memberships')
      .upsert(
        { user_id: userId, organization_id: organizationId, role: 'admin', is_active: true },
        { onConflict: 'user_id,organization_id' },
      )
      .throwOnError(),
  );
}
