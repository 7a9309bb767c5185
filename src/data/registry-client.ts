import {
  type FunctionsError,
  FunctionsFetchError,
  FunctionsHttpError,
} from '@supabase/supabase-js';
import { getDefaultBackendConfig } from '../platform/known-backends';
import { type BackendClient, createBackendClient } from './backend-client';

const REGISTRY_TIME_LIMIT_MS = 5_000;

/** What the registry knows of an organization. */
export interface RegistryOrganization {
  id: string;
  organizationSlug: string;
  supabaseUrl: string;
  supabaseAnonKey: string;
  isActive: boolean;
}

/** "Mi  Bar--Central!" gives "mi-bar-central"; accented letters are dropped. */
export const normalizeSlug = (text: string) =>
  text
    .toLowerCase()
    .trim()
    .replace(/\s+/g, '-')
    .replace(/[^a-z0-9-]/g, '')
    .replace(/-+/g, '-')
    .replace(/^-|-$/g, '');

const registryKeyOf = (slug: string) => normalizeSlug(slug) || slug.trim().toLowerCase();

/** Finds the backend of an organization, and tells the registry of new ones. */
export class RegistryClient {
  #client: BackendClient | undefined;
  #found = new Map<string, RegistryOrganization>();
  #running = new Map<string, Promise<RegistryOrganization | null>>();

  constructor(client?: BackendClient) {
    this.#client = client;
  }

  getClient(): BackendClient {
    this.#client ??= createBackendClient(getDefaultBackendConfig(), {
      timeLimitMs: REGISTRY_TIME_LIMIT_MS,
    });
    return this.#client;
  }

  /** Null when the registry does not know it; such an answer is asked for again next time. */
  async getOrganizationBySlug(slug: string): Promise<RegistryOrganization | null> {
    const key = registryKeyOf(slug);
    if (!key) return null;
    const known = this.#found.get(key);
    if (known) return known;

    const running = this.#running.get(key);
    if (running) return running;
    const lookup = this.resolveOrganizationViaEdgeFunction(key).finally(() =>
      this.#running.delete(key),
    );
    this.#running.set(key, lookup);
    const found = await lookup;
    if (found) this.#found.set(key, found);
    return found;
  }

  async resolveOrganizationViaEdgeFunction(key: string): Promise<RegistryOrganization | null> {
    const reply = await this.#ask('resolve-organization', { organizationSlug: key }).catch(
      (error) => {
        // So that nobody looks for a mistake of their own while the registry is down. Only here: a
        // write that carries its status is repeated, and a refused mail is for a person to decide.
        throw Object.assign(error, { status: error.cause?.context?.status });
      },
    );
    if (reply === NOT_FOUND) return null;
    const organization = parseOrganization(reply);
    if (!organization) throw new Error('invalid_registry_response');
    return organization;
  }

  /** True when the registry took it. */
  async registerOrganization(slug: string, url: string, anonKey: string): Promise<boolean> {
    const key = registryKeyOf(slug);
    if (!key) return false;
    const reply = await this.#ask('register-organization', {
      organizationSlug: key,
      supabaseUrl: url.trim().replace(/\/$/, ''),
      supabaseAnonKey: anonKey.trim(),
    });
    const registered = isRecord(reply) && reply.registered === true;
    if (registered) this.#found.delete(key);
    return registered;
  }

  /** Sent again under the same id, it stays one mail. */
  async sendCashMail(mail: { id: string; recipientEmails: string[] }) {
    const reply = await this.#ask('send-cash-balance-email', mail);
    if (reply === NOT_FOUND) throw new Error('The registry sends no mails');
  }

  async #ask(name: string, body: Record<string, unknown>): Promise<unknown> {
    const { data, error } = await this.getClient().functions.invoke(name, { body });
    if (!error) return data;
    // What the network said; the client only adds that it could not ask.
    if (error instanceof FunctionsFetchError) throw error.context;
    const reason = await reasonOf(error);
    if (isNotFound(error) || reason === 'organization_not_found') return NOT_FOUND;
    throw new Error(reason, { cause: error });
  }
}

const NOT_FOUND = Symbol('not found');

const isNotFound = (error: unknown) =>
  error instanceof FunctionsHttpError && error.context.status === 404;

/** The client's own text is always the same; the registry says why in the body. */
async function reasonOf(error: FunctionsError): Promise<string> {
  if (!(error instanceof FunctionsHttpError)) return error.message;
  const body: unknown = await error.context.json().catch(() => null);
  return isRecord(body) && typeof body.error === 'string' ? body.error : error.message;
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

function parseOrganization(reply: unknown): RegistryOrganization | null {
  if (!isRecord(reply)) return null;
  const { id, organizationSlug, supabaseUrl, supabaseAnonKey, isActive } = reply;
  if (
    typeof id !== 'string' ||
    typeof organizationSlug !== 'string' ||
    typeof supabaseUrl !== 'string' ||
    typeof supabaseAnonKey !== 'string' ||
    typeof isActive !== 'boolean'
  ) {
    return null;
  }
  return { id, organizationSlug, supabaseUrl, supabaseAnonKey, isActive };
}
