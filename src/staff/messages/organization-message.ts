import type { Row } from '../../data/rows';

/** A notice from the managers, as they look after it. Everybody else sees it in the header. */
export interface OrganizationMessage {
  id: string;
  messageText: string;
  expiresAt: Date;
  isActive: boolean;
  isUrgent: boolean;
  createdAt: Date;
}

export const mapOrganizationMessageRow = (
  row: Row<'organization_messages'>,
): OrganizationMessage => ({
  id: row.id,
  messageText: row.message_text,
  expiresAt: new Date(row.expires_at),
  isActive: row.is_active ?? true,
  isUrgent: row.is_urgent ?? false,
  createdAt: new Date(row.created_at ?? 0),
});

export const isExpired = ({ expiresAt }: OrganizationMessage, now = new Date()) => expiresAt <= now;
