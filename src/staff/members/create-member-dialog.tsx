import { UserPlus } from 'lucide-react';
import { useState } from 'react';
import { describeFailure } from '../../i18n/describe-failure';
import { useTranslator } from '../../i18n/language-context';
import type { AppRole } from '../../session/permissions';
import { Button } from '../../ui/button';
import { ChoiceField } from '../../ui/choice-field';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Input } from '../../ui/input';
import { notify } from '../../ui/notify';
import { Spinner } from '../../ui/spinner';
import { organizationRoles, roleIcon } from '../roles/roles';
import { AlreadyMember } from './create-member';
import { EMPTY_FORM, type MemberForm, memberFormErrors } from './member-form';
import { useCreateMember } from './use-member-changes';
import { useMemberLookup } from './use-member-lookup';

const ROLE_TEXTS = {
  admin: 'Settings.adminFullAccess',
  manager: 'Settings.managerManageProducts',
  cashier: 'Settings.cashierProcessSales',
  accountant: 'Settings.accountantManageFinances',
} as const satisfies Record<AppRole, string>;

const DOTS = '••••••••';

/** Adds somebody with an e-mail address: with the account they have, or a new one. */
export function CreateMemberDialog({ onClose }: { onClose: () => void }) {
  const translator = useTranslator();
  const [form, setForm] = useState(EMPTY_FORM);
  const [isSubmitted, setIsSubmitted] = useState(false);
  const { account, isChecking, checkEmail, forgetEmail } = useMemberLookup();
  const { mutate: create, isPending } = useCreateMember();
  const hasAccount = account !== null;
  const errors = isSubmitted ? memberFormErrors(form, hasAccount) : {};
  const errorOf = (field: keyof MemberForm) => {
    const error = errors[field];
    return error && translator(error);
  };
  const change = (changed: Partial<MemberForm>) => setForm((known) => ({ ...known, ...changed }));

  const changeEmail = (email: string) => {
    forgetEmail();
    // What was known of the other account says nothing about this one.
    change(hasAccount ? { ...EMPTY_FORM, role: form.role, email } : { email });
  };

  const submit = () => {
    setIsSubmitted(true);
    if (isPending || isChecking) return;
    if (Object.keys(memberFormErrors(form, hasAccount)).length > 0) return;
    const fullName = account ? (account.fullName ?? '') : form.fullName.trim();
    create(
      { ...form, fullName, password: hasAccount ? '' : form.password },
      {
        onSuccess: ({ email, reactivated }) => {
          onClose();
          notify.success(translator('User.userCreatedSuccessfully'), {
            description: `${fullName || email} ${translator('User.userCreatedSuccessfullyDesc')}`,
          });
          if (reactivated) {
            notify.success(translator('User.memberReactivated'), {
              description: translator('User.memberReactivatedDesc', { email }),
              duration: 4000,
            });
          }
        },
        onError: (error) =>
          notify.error(translator('Errors.failedToCreateUser'), {
            description:
              error instanceof AlreadyMember
                ? translator('User.alreadyMember')
                : describeFailure(error, translator) || translator('Errors.failedToCreateUserDesc'),
          }),
      },
    );
  };

  const passwordField = (field: 'password' | 'confirmPassword') => (
    <Field id={`member-${field}`} label={translator(`Global.${field}`)} error={errorOf(field)}>
      <Input
        id={`member-${field}`}
        type="password"
        autoComplete="new-password"
        placeholder={DOTS}
        value={form[field]}
        onChange={({ target }) => change({ [field]: target.value })}
      />
    </Field>
  );

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator('User.createNewUser')}
      description={translator('User.createUserDesc')}
      onSubmit={submit}
      footer={
        <>
          <Button type="button" variant="outline" onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={isPending || isChecking}>
            {isPending ? <Spinner /> : <UserPlus />}
            {translator(isPending ? 'Global.creating' : 'User.createUser')}
          </Button>
        </>
      }
    >
      <Field
        id="member-email"
        label={translator('Settings.emailAddress')}
        error={errorOf('email')}
        note={
          (isChecking && translator('User.checkingEmail')) ||
          (hasAccount && translator('User.existingAccountFound'))
        }
      >
        <div className="relative">
          <Input
            id="member-email"
            type="email"
            autoComplete="off"
            placeholder="maria@example.com"
            value={form.email}
            onChange={({ target }) => changeEmail(target.value)}
            onBlur={({ target }) => checkEmail(target.value)}
          />
          {isChecking && <Spinner className="absolute top-1/2 right-3 -mt-[0.5em]" />}
        </div>
      </Field>
      <Field id="member-name" label={translator('Global.fullName')} error={errorOf('fullName')}>
        <Input
          id="member-name"
          autoComplete="off"
          placeholder={translator('Global.fullName')}
          className="read-only:bg-muted read-only:text-muted-foreground"
          value={account ? (account.fullName ?? '') : form.fullName}
          readOnly={hasAccount}
          onChange={({ target }) => change({ fullName: target.value })}
        />
      </Field>
      {!hasAccount && passwordField('password')}
      {!hasAccount && passwordField('confirmPassword')}
      <ChoiceField
        id="member-role"
        label={translator('Settings.role')}
        placeholder={translator('Settings.selectRole')}
        value={form.role}
        onChange={(role) => change({ role: role as AppRole })}
        options={organizationRoles.map((role) => {
          const Icon = roleIcon(role);
          return {
            value: role,
            label: (
              <>
                <Icon aria-hidden className="mr-2 inline size-4 align-text-bottom" />
                {translator(ROLE_TEXTS[role])}
              </>
            ),
          };
        })}
      />
    </FormDialog>
  );
}
