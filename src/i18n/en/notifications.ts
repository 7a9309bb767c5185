export const notifications = {
  accountCreated: 'Account created successfully! Please check your email to verify your account.',
};
