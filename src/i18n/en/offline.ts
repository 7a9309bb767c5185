export const offline = {
  sessionKept:
    'Your session expired. This account stays on this device and will sync after you sign in again.',
  bannerMessage:
    "You're offline. You can keep working — changes will sync when the connection returns.",
};
