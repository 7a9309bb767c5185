/*
 * Reads the messages that are current for one organization from two sources, the organization's
 * own table and the platform's registry, and brings both into one shape. The database drops
 * inactive and expired rows, and a failed query throws instead of passing for an empty list.
 * Joining and sorting the two lists is left to the caller.
 */
import type { SupabaseClient } from '@supabase/supabase-js';
import { getBackendClient, tenantService } from '../../data/tenant-service';
import type { HeaderMessage } from './header-message';

interface MessageRow {
  id: string;
  message_text: string;
  expires_at: string;
  is_urgent: boolean | null;
  is_dismissible?: boolean;
  created_at: string | null;
}

/**
 * Missing values get defaults: not urgent, dismissible, and created at the epoch, so an undated
 * row counts as the oldest. The organization query selects no is_dismissible, so its messages come
 * out dismissible.
 */
const toHeaderMessage = (row: MessageRow, source: HeaderMessage['source']): HeaderMessage => ({
  id: row.id,
  messageText: row.message_text,
  expiresAt: new Date(row.expires_at),
  isUrgent: row.is_urgent ?? false,
  createdAt: new Date(row.created_at ?? 0),
  isDismissible: row.is_dismissible ?? true,
  source,
});

const now = () => new Date().toISOString();

export const headerMessagesService = {
  async getOrganizationMessages(organizationId: string) {
    const { data } = await getBackendClient()
      .from('organization_messages')
      .select('id, message_text, expires_at, is_urgent, created_at')
      .eq('organization_id', organizationId)
      .eq('is_active', true)
      .gt('expires_at', now())
      .throwOnError();
    return data.map((row) => toHeaderMessage(row, 'organization'));
  },

  /** From the registry, which knows organizations by ids of its own. */
  async getPlatformMessages(slug: string) {
    const organization = await tenantService.registry.getOrganizationBySlug(slug);
    // A null registry id marks a message for every organization. An unknown slug therefore still
    // gets those general messages, just none addressed to one organization.
    const isForUs = organization
      ? `organization_registry_id.is.null,organization_registry_id.eq.${organization.id}`
      : 'organization_registry_id.is.null';
    // The registry's tables are not those of an organization.
    const registry = tenantService.getMainClient() as unknown as SupabaseClient;
    const { data } = await registry
      .from('platform_messages')
      .select('id, message_text, expires_at, is_urgent, is_dismissible, created_at')
      .eq('is_active', true)
      .gt('expires_at', now())
      .or(isForUs)
      .overrideTypes<MessageRow[], { merge: false }>()
      .throwOnError();
    return data.map((row) => toHeaderMessage(row, 'platform'));
  },
};
