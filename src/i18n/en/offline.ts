export const offline = {
  sessionKept:
    'Your session expired. This account stays on this device and will sync after you sign in again.',
  bannerMessage:
    "You're offline. You can keep working — changes will sync when the connection returns.",
  deviceFull:
    'This device cannot store anything more. Keep this window open until it is sent: {{count}}. Then free some space.',
  copyOutdated:
    'This device cannot store anything more. Opened again without a connection, it would show old tabs. Free some space.',
  unsentTitle: 'Sign out and lose unsent work?',
  unsentDescription:
    'Orders and payments not sent yet: {{count}}. Signing out deletes them. They are sent as soon as the connection returns.',
  leaveUnsentTitle: 'Change before everything is sent?',
  leaveUnsentDescription:
    'Orders and payments not sent yet: {{count}}. They stay on this device and are sent only once somebody signs in to {{organization}} here again.',
  leaveUnsent: 'Change anyway',
  notChecked:
    'There is no connection, so this could not be checked. It may well be right: try again once you are back online.',
  needsConnection: 'This needs a connection. Try again once you are back online.',
  lockedOut: 'There is no connection. Nobody can sign in on this device until it returns.',
  signOutTitle: 'Sign out?',
  signOutAnyway: 'Delete and sign out',
  failedButton: 'Not recorded: {{count}}',
  failedTitle: 'Not recorded',
  failedDescription:
    'The system could not record this as it is. Nothing is lost: it stays on this device until you retry or discard it.',
  documentsDescription: 'These sales are saved. Only their electronic document is missing.',
  failedOpening: 'New tab: {{name}}',
  failedOrder: 'Order: {{name}}',
  failedPayment: 'Payment: {{name}}',
  failedTicket: 'Electronic ticket',
  failedMail: 'Email to the admins',
  reasonTabGone: 'This tab was closed or deleted on another device.',
  notOrdered: 'Not ordered: {{products}}',
  reasonAlreadyPaid: 'This tab was already paid on another device.',
  reasonTicketUnsure:
    'This ticket may have been issued already. Check the sale before you issue it again.',
  reasonRefused: 'The system refused it: {{message}}',
  reasonProductGone:
    'A product in it was deleted from the catalog. Order something else in its place, then discard this.',
  reasonChoicesChanged: 'What goes into it has changed in the catalog since it was chosen.',
  notRecordedHint: 'Nothing is lost: you will find it under "Not recorded".',
  paymentWaits: 'The payment of this tab waits for it.',
  tryingAgain: 'Trying again…',
  orderOnNewTab: 'Put on a new tab',
  onNewTab: 'Now on a new tab: {{name}}',
  unnamedTab: 'New tab',
  discard: 'Discard',
  discardTitle: 'Discard it for good?',
  discardDescription: '"{{name}}" will be deleted from this device. This cannot be undone.',
  pageNotHere: 'This page needs a connection',
  pageNotHereDescription: 'It opens once you are back online. The register works in the meantime.',
};
