/** A notice to the staff: from the organization's managers, or from the makers of the program. */
export interface HeaderMessage {
  id: string;
  messageText: string;
  expiresAt: Date;
  isUrgent: boolean;
  createdAt: Date;
  isDismissible: boolean;
  source: 'platform' | 'organization';
}

/** Both sources may use the same ids. */
export const headerMessageKey = ({ source, id }: HeaderMessage) => `${source}:${id}`;

const rank = ({ source, isUrgent }: HeaderMessage) =>
  (source === 'platform' ? 0 : 2) + (isUrgent ? 0 : 1);

/** The one that matters most comes first, among equals the newest. */
export const sortHeaderMessages = (messages: readonly HeaderMessage[]) =>
  messages.toSorted((a, b) => rank(a) - rank(b) || b.createdAt.getTime() - a.createdAt.getTime());
