export const appRecovery = {
  updateTitle: 'New version available',
  updateDescription: 'The app was updated while you were working. Reload to continue.',
  errorTitle: 'Something went wrong',
  errorDescription: 'An unexpected error stopped the app. Reload to continue.',
  reload: 'Reload',
};
