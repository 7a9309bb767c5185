export const accountSwitcher = {
  accounts: 'Accounts',
  addAccount: 'Add account',
  addAccountDescription: 'Sign in to another organization to add it on this device.',
  organizationSlug: 'Organization slug',
  switchTo: 'Switch account',
  incorrectPassword: 'Incorrect password. Try again.',
  switchError: 'Could not switch accounts. Try again.',
  addAccountError: 'Could not add the account. Try again.',
  enterPassword: 'Enter password',
  removeAccount: 'Remove account',
  removeConfirm:
    'This account will be removed from this device. You can add it again by signing in.',
  continue: 'Continue',
  remove: 'Remove',
};
