import type { TranslationKey } from '../../i18n/translate';
import { isEmail } from '../../platform/is-email';
import type { MemberFormValues } from './create-member';

export interface MemberForm extends MemberFormValues {
  confirmPassword: string;
}

export const EMPTY_FORM: MemberForm = {
  email: '',
  fullName: '',
  password: '',
  confirmPassword: '',
  role: 'cashier',
};

const SHORTEST_PASSWORD = 6;

type Errors = Partial<Record<keyof MemberForm, TranslationKey>>;

/** What still has to be filled in. Whoever has an account keeps its name and password. */
export function memberFormErrors(form: MemberForm, hasAccount: boolean): Errors {
  const errors: Errors = {};
  if (!form.email.trim()) errors.email = 'Settings.emailIsRequired';
  else if (!isEmail(form.email)) errors.email = 'Settings.pleaseEnterAValidEmail';
  if (hasAccount) return errors;

  if (!form.fullName.trim()) errors.fullName = 'Errors.fullNameRequired';
  if (!form.password) errors.password = 'Errors.passwordRequired';
  else if (form.password.length < SHORTEST_PASSWORD) errors.password = 'Errors.passwordMinLength';
  if (!form.confirmPassword) errors.confirmPassword = 'Errors.confirmPasswordRequired';
  else if (form.confirmPassword !== form.password) {
    errors.confirmPassword = 'Errors.passwordsDoNotMatch';
  }
  return errors;
}
