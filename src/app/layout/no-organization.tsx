/*
 * What somebody without an organization sees: they can hand over to another operator or go to the
 * sign-in page.
 */
import { Building2 } from 'lucide-react';
import { useNavigate } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { goToSignIn } from '../../platform/navigation';
import { useAuthStore } from '../../session/auth-store';
import { Button } from '../../ui/button';
import { MessageCard } from './message-card';

/** The sign-in page sends whoever is still signed in straight back. */
export function leaveForSignIn() {
  // Has to happen before the move, while this page is still running. It reads the store directly
  // and not as a hook, so it can be called from any handler.
  useAuthStore.getState().clearAuthState();
  goToSignIn();
}

/**
 * Switching replaces the history entry, so that going back does not lead to this message again.
 */
export function NoOrganization() {
  const translator = useTranslator();
  const navigate = useNavigate();
  return (
    <MessageCard
      title={translator('Home.welcomeToMokara')}
      description={translator('Home.createAOrganizationMessage')}
    >
      <p className="flex w-full items-center gap-2 text-sm">
        <Building2 aria-hidden className="size-4" />
        {translator('Home.noOrganizations')}
      </p>
      <Button className="grow" onClick={() => void navigate('/fast-switch', { replace: true })}>
        {translator('FastSwitch.title')}
      </Button>
      <Button className="grow" variant="outline" onClick={leaveForSignIn}>
        {translator('Global.goToLogin')}
      </Button>
    </MessageCard>
  );
}
