/*
 * Draws the sign-in page, or sends a device that already has a user on to the tabs. The page
 * itself holds no form state: the fields show what the sign-in hook holds and hand each change
 * back to it, and the hook also supplies the error text and the loading flag that disables the
 * button. Below the form stands a footer fed from the version and the installation settings.
 */
import { Link, Navigate } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { installationSettings } from '../../platform/settings';
import { CURRENT_APP_VERSION } from '../../platform/version';
import { useAuthStore } from '../../session/auth-store';
import { Button } from '../../ui/button';
import { Logo } from '../../ui/logo';
import { FormError } from './form-error';
import background from './sign-in-background.jpg';
import { PasswordField, TextField } from './text-field';
import { useSignInForm } from './use-sign-in-form';

/** Signs a device in. Whoever is signed in already goes on to the register. */
export function Auth() {
  // Selecting a boolean rather than the user means that a change within the user does not draw the
  // page again.
  const isSignedIn = useAuthStore((state) => state.user !== null);
  // Replaces the history entry, so that the Back button does not lead to a page that would only
  // redirect again.
  if (isSignedIn) return <Navigate to="/tabs" replace />;
  return (
    <main
      className="dark flex grow flex-col items-center bg-[#142c3a] bg-center bg-cover px-4 text-foreground"
      style={{ backgroundImage: `url(${background})` }}
    >
      <div className="my-auto w-full max-w-md py-6">
        <div className="rounded-2xl border border-white/10 bg-background/85 p-6 shadow-lg backdrop-blur-md sm:p-8">
          <SignInForm />
        </div>
      </div>
      <Footer />
    </main>
  );
}

/**
 * The browser's own checks are switched off with noValidate, although the fields are marked as
 * required. An empty field therefore still reaches the submit of the hook, which answers with a
 * translated message in the form.
 */
function SignInForm() {
  const translator = useTranslator();
  const form = useSignInForm();
  return (
    <form noValidate onSubmit={form.submit} className="grid gap-5">
      <div className="grid gap-1">
        <Logo isOnDark className="mb-3 h-9" />
        <h1 className="font-semibold text-2xl tracking-tight">{translator('Global.signIn')}</h1>
        <p className="text-muted-foreground text-sm">{translator('Auth.welcomeBack')}</p>
      </div>
      <TextField
        label={translator('Global.organizationID')}
        hint={translator('Global.enterOrganizationID')}
        placeholder={translator('Global.myOrganizationPlaceholder')}
        autoComplete="organization"
        autoCapitalize="none"
        spellCheck={false}
        value={form.slug}
        onChange={form.setSlug}
      />
      <TextField
        label={translator('Global.email')}
        placeholder={translator('Global.enterEmail')}
        type="email"
        autoComplete="username"
        value={form.email}
        onChange={form.setEmail}
      />
      <PasswordField
        label={translator('Global.password')}
        placeholder={translator('Global.enterPassword')}
        autoComplete="current-password"
        value={form.password}
        onChange={form.setPassword}
      />
      <FormError>{form.error}</FormError>
      <div className="grid gap-2">
        <Button type="submit" size="lg" disabled={form.isLoading}>
          {translator(form.isLoading ? 'Global.loading' : 'Global.signIn')}
        </Button>
        <Button asChild variant="link">
          <Link to="/auth/forgot-password">{translator('Auth.forgotPassword')}</Link>
        </Button>
      </div>
    </form>
  );
}

/**
 * Without an address there is no link at all, even if a name is set; with an address but no name,
 * the address itself serves as the text.
 */
function Footer() {
  const { makerUrl, makerName } = installationSettings();
  return (
    <footer className="pb-3 text-center text-white/75 text-xs">
      <p>Version {CURRENT_APP_VERSION}</p>
      {makerUrl && (
        <a href={makerUrl} target="_blank" rel="noreferrer" className="underline">
          {makerName || makerUrl}
        </a>
      )}
    </footer>
  );
}
