export const offline = {
  sessionKept:
    'Your session expired. This account stays on this device and will sync after you sign in again.',
  bannerMessage:
    "You're offline. You can keep working — changes will sync when the connection returns.",
  unsentTitle: 'Sign out and lose unsent work?',
  unsentDescription:
    'Orders and payments not sent yet: {{count}}. Signing out deletes them. They are sent as soon as the connection returns.',
  signOutAnyway: 'Delete and sign out',
};
