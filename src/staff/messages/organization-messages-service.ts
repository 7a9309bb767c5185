/*
 * Reads and writes an organization's messages for those who manage them, inactive and expired ones
 * included. Content goes through toColumns on the way out and mapOrganizationMessageRow on the way
 * in. Writes that end in select and single throw when no row comes back, so an update that matched
 * nothing is not taken for a success.
 */
import { changedFields } from '../../data/changed-fields';
import { getBackendClient } from '../../data/tenant-service';
import { mapOrganizationMessageRow, type OrganizationMessage } from './organization-message';

export type MessageContent = Pick<
  OrganizationMessage,
  'messageText' | 'expiresAt' | 'isActive' | 'isUrgent'
>;

const table = () => getBackendClient().from('organization_messages');

const toColumns = ({ messageText, expiresAt, isActive, isUrgent }: MessageContent) => ({
  message_text: messageText,
  expires_at: expiresAt.toISOString(),
  is_active: isActive,
  is_urgent: isUrgent,
});

const now = () => new Date().toISOString();

export const organizationMessagesService = {
  async getAllMessages(organizationId: string) {
    const { data } = await table()
      .select()
      .eq('organization_id', organizationId)
      .order('created_at', { ascending: false })
      .throwOnError();
    return data.map(mapOrganizationMessageRow);
  },

  /** Sent again with the same id, after an answer was lost, it stays one message. */
  async createMessage(
    content: MessageContent & { id: string; organizationId: string; createdBy: string },
  ) {
    await table()
      .upsert({
        id: content.id,
        organization_id: content.organizationId,
        created_by: content.createdBy,
        ...toColumns(content),
      })
      .select('id')
      .single()
      .throwOnError();
  },

  // Sends only the columns that differ from the message as it was opened, so a field that somebody
  // else changed meanwhile is not overwritten. Both sides pass through toColumns first, so dates
  // are compared as ISO strings and not as Date objects.
  async updateMessage(opened: OrganizationMessage, content: MessageContent) {
    await table()
      .update({ ...changedFields(toColumns(content), toColumns(opened)), updated_at: now() })
      .eq('id', opened.id)
      .select('id')
      .single()
      .throwOnError();
  },

  async toggleMessageStatus(id: string, isActive: boolean) {
    await table()
      .update({ is_active: isActive, updated_at: now() })
      .eq('id', id)
      .select('id')
      .single()
      .throwOnError();
  },

  // Without single, deleting a message that is already gone matches no row and still succeeds.
  async deleteMessage(id: string) {
    await table().delete().eq('id', id).throwOnError();
  },
};
