export const fastSwitch = {
  title: 'Switch user',
  subtitle: 'Saved accounts on this device',
  description: 'Choose an account and enter the password or PIN to continue.',
  noSessions: 'No saved sessions yet. Sign in from the login page first.',
  staffSectionTitle: 'Staff (saved on this device)',
  staffSectionDescription:
    'Members who signed in on this device. Add another with “Add account”. Enter password to continue.',
  noStaffSessions: 'No saved staff accounts yet. Use “Add account” to sign in another member.',
  pinUsersSectionTitle: 'Simple users (PIN)',
  pinUsersSectionDescription:
    'All simple user PIN accounts for this business. Enter the 4-digit PIN to switch.',
  noPinUsers: 'No active simple users. Admins can create them in Settings → Organization members.',
  simpleUserBadge: 'Simple user',
  memberBadge: 'Member',
  enterPin: 'Enter PIN',
  enterPassword: 'Enter password',
  pinLabel: '4-digit PIN',
  passwordLabel: 'Password',
  continue: 'Continue',
  exitToLogin: 'Exit to login',
  exitConfirmTitle: 'Exit to login?',
  exitConfirmDescription: 'You will leave fast switch and return to the login screen. Continue?',
  exitConfirmAction: 'Exit to login',
  incorrectPin: 'Incorrect PIN. Try again.',
  pinPaused: 'Too many wrong PINs. Try again in {{minutes}} min.',
  incorrectPassword: 'Incorrect password. Try again.',
  authError: 'Authentication failed. Please try again.',
  memberFirst:
    'The sign-in of this device has ended. First a member signs in with the password; after that PINs work again.',
  trappedHelp: 'Use Exit to leave or pick an account.',
  pinUsersLoadError: 'Error loading simple users',
  rlsPolicyHint:
    'Database permissions issue. Check the access policies of the PIN users or contact support.',
  emptyAccountsGrid:
    'No member or simple user accounts are available on this screen. Add a member account or ask an admin to create simple user accounts.',
  markAttendance: 'Mark attendance',
};
