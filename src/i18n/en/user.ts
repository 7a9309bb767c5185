export const user = {
  createUser: 'Create User',
  createNewUser: 'Create new user',
  createUserDesc:
    'Create a new user account for your organization, Ther user will be able to access the application and perform actions based on their assigned role.',
  CreateFirstUser: 'Create First User',
  memberReactivated: 'Member Reactivated',
  memberReactivatedDesc: 'The member has been reactivated successfully.',
  userCreatedSuccessfully: 'User created successfully.',
  userCreatedSuccessfullyDesc: 'has been created and added to the organization.',
  alreadyMember: 'User is already an active member of this organization',
  existingAccountFound:
    'An account with this email already exists. They will be added to your organization using their existing login.',
  checkingEmail: 'Checking email…',
};
