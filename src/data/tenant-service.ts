import { isNetworkError, isServiceDown } from '../platform/failures';
import {
  type BackendConfig,
  getProjectRef,
  type OrganizationCredentials,
  readCachedCredentials,
  readCurrentSlug,
  saveCachedCredentials,
  writeCurrentSlug,
} from '../platform/known-backends';
import { delay } from '../platform/patience';
import { type BackendClient, createBackendClient } from './backend-client';
import { validateConnection } from './connection-probe';
import { RegistryClient, type RegistryOrganization } from './registry-client';
import { CONNECTION_RETRY_POLICY } from './retry-policy';

/** One organization's backend, as this page talks to it. */
export interface OrganizationConnection {
  slug: string;
  config: BackendConfig;
  client: BackendClient;
}

/** Finds the backends of organizations and says which one the page works with. */
export class TenantService {
  readonly registry = new RegistryClient();
  #current: OrganizationConnection | null = null;
  /** One client per organization: two on one stored sign-in would spend each other's tokens. */
  #connections = new Map<string, Promise<OrganizationConnection>>();
  #listeners = new Set<() => void>();

  /** The registry's own backend, for accounts that belong to no organization. */
  getMainClient = () => this.registry.getClient();

  getCurrentClient(): BackendClient {
    if (this.#current) return this.#current.client;
    throw new Error('No organization client connected. Please connect to an organization first.');
  }

  isConnected = () => this.#current !== null;

  /** Answers before anything is connected, and after signing out. */
  getCurrentOrganizationSlug = () => this.#current?.slug ?? readCurrentSlug();

  getCurrentProjectRef(): string | null {
    const slug = this.getCurrentOrganizationSlug();
    const url =
      this.#current?.config.url ?? (slug ? readCachedCredentials(slug)?.supabaseUrl : undefined);
    return url ? getProjectRef(url) : null;
  }

  /** Tells of every change of the backend the page works with. */
  subscribe(listener: () => void) {
    this.#listeners.add(listener);
    return () => {
      this.#listeners.delete(listener);
    };
  }

  async connectToOrganizationBySlug(slug: string): Promise<BackendClient> {
    const connection = await this.openOrganization(slug);
    this.activate(connection);
    return connection.client;
  }

  /** Makes a connection the one that every service works with. */
  activate(connection: OrganizationConnection) {
    writeCurrentSlug(connection.slug);
    if (this.#current === connection) return;
    this.#current = connection;
    for (const listener of [...this.#listeners]) listener();
  }

  disconnect() {
    if (!this.#current) return;
    this.#current = null;
    for (const listener of [...this.#listeners]) listener();
  }

  /** Reaches an organization without leaving the current one, so that a password can be tried. */
  openOrganization(slug: string): Promise<OrganizationConnection> {
    const known = this.#connections.get(slug);
    if (known) return known;
    const connection = this.#open(slug).catch((error) => {
      this.#connections.delete(slug);
      console.error(`❌ Error connecting to organization ${slug}:`, error);
      throw error;
    });
    this.#connections.set(slug, connection);
    return connection;
  }

  async #open(slug: string): Promise<OrganizationConnection> {
    const stored = readCachedCredentials(slug);
    if (stored) {
      // A register that was here before opens at once, whatever the network does.
      void this.#renewCredentials(slug, stored);
      return connectionOf(slug, stored);
    }
    const found = await this.#findInRegistry(slug);
    if (!found) throw new Error(`Organization with slug '${slug}' not found in registry`);
    const { supabaseUrl, supabaseAnonKey } = found;
    await validateConnection(configOf(found));
    saveCachedCredentials(slug, { supabaseUrl, supabaseAnonKey });
    return connectionOf(slug, found);
  }

  async #findInRegistry(slug: string): Promise<RegistryOrganization | null> {
    const { maxAttempts, initialDelay } = CONNECTION_RETRY_POLICY;
    for (let attempt = 1; attempt <= maxAttempts; attempt++) {
      if (attempt > 1) await delay(initialDelay);
      try {
        const found = await this.registry.getOrganizationBySlug(slug);
        if (found) return found;
      } catch (error) {
        console.error(`Error getting organization registry (attempt ${attempt}):`, error);
        // Nobody has said that there is no such organization.
        if (attempt === maxAttempts && (isNetworkError(error) || isServiceDown(error))) throw error;
      }
    }
    console.error(`Organization '${slug}' not found after ${maxAttempts} attempts`);
    return null;
  }

  /** An organization that moved, or changed its key, is found at the next connect. */
  async #renewCredentials(slug: string, stored: OrganizationCredentials) {
    try {
      const found = await this.registry.getOrganizationBySlug(slug);
      if (!found) return;
      const { supabaseUrl, supabaseAnonKey } = found;
      if (supabaseUrl === stored.supabaseUrl && supabaseAnonKey === stored.supabaseAnonKey) return;
      await validateConnection(configOf(found));
      saveCachedCredentials(slug, { supabaseUrl, supabaseAnonKey });
      if (this.#current?.slug !== slug) this.#connections.delete(slug);
    } catch (error) {
      console.warn(
        `Registry unavailable for '${slug}'; connecting with locally cached credentials`,
        error,
      );
    }
  }
}

const configOf = ({ supabaseUrl, supabaseAnonKey }: OrganizationCredentials): BackendConfig => ({
  url: supabaseUrl,
  anonKey: supabaseAnonKey,
});

function connectionOf(slug: string, credentials: OrganizationCredentials): OrganizationConnection {
  const config = configOf(credentials);
  return { slug, config, client: createBackendClient(config, { requireSignIn: true }) };
}

export const tenantService = new TenantService();

/** The backend of the organization this device works for. Services ask at every operation. */
export const getBackendClient = () => tenantService.getCurrentClient();
