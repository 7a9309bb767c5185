import { type FormEvent, useState } from 'react';
import { normalizeSlug } from '../../data/registry-client';
import { errorMessage, isNetworkError } from '../../platform/failures';
import { createUserAndOrganization, type OrganizationSignupForm } from './sign-up-organization';
import { STEPS } from './steps';

const emptyForm: OrganizationSignupForm = {
  email: '',
  password: '',
  confirmPassword: '',
  fullName: '',
  organizationName: '',
  organizationSlug: '',
  supabaseUrl: '',
  supabaseAnonKey: '',
  supabaseServiceKey: '',
};

export type Registration = Pick<
  OrganizationSignupForm,
  'organizationName' | 'organizationSlug' | 'email'
> & { mustConfirm?: boolean };

export function useSignupWizard() {
  const [stepIndex, setStepIndex] = useState(0);
  const [form, setForm] = useState(emptyForm);
  const [error, setError] = useState<string | null>(null);
  const [isLoading, setIsLoading] = useState(false);
  const [registration, setRegistration] = useState<Registration | null>(null);
  const step = STEPS[stepIndex] as (typeof STEPS)[number];

  const setValue = (field: keyof OrganizationSignupForm, value: string) =>
    setForm((before) => ({
      ...before,
      [field]: field === 'organizationSlug' ? normalizeSlug(value) : value,
      ...(field === 'organizationName' && { organizationSlug: normalizeSlug(value) }),
    }));

  const goBack = () => {
    setError(null);
    setStepIndex(Math.max(0, stepIndex - 1));
  };

  const submit = async (event: FormEvent) => {
    event.preventDefault();
    if (isLoading) return;
    const fault = step.findFault(form);
    setError(fault);
    if (fault) return;
    if (stepIndex < STEPS.length - 1) {
      setStepIndex(stepIndex + 1);
      return;
    }

    setIsLoading(true);
    const { error: failure, mustConfirm } = await createUserAndOrganization(form);
    setIsLoading(false);
    if (failure) {
      const reason = isNetworkError(failure) ? undefined : errorMessage(failure);
      setError(reason || 'Error creando la cuenta');
      return;
    }
    const { organizationName, organizationSlug, email } = form;
    setRegistration({ organizationName, organizationSlug, email, mustConfirm });
    // The key to the whole project leaves the memory of the page.
    setForm(emptyForm);
    setStepIndex(0);
  };

  return {
    step,
    stepIndex,
    form,
    setValue,
    error,
    isLoading,
    goBack,
    submit,
    registration,
    closeRegistration: () => setRegistration(null),
  };
}
