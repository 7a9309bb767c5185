/*
 * Offers four ways on when the organization's data is missing: connect again, reload, switch the
 * operator or go to the sign-in. Connecting looks up the current slug, connects with it and then
 * reloads the page, so that everything starts from the new connection.
 */
import { Link } from 'react-router';
import { tenantService } from '../../data/tenant-service';
import { useTranslator } from '../../i18n/language-context';
import { readCurrentSlug } from '../../platform/known-backends';
import { Button } from '../../ui/button';
import { MessageCard } from './message-card';
import { leaveForSignIn } from './no-organization';

async function reconnect() {
  const slug = readCurrentSlug();
  // With no slug there is nothing to connect to, and the button does nothing.
  if (!slug) return;
  try {
    await tenantService.connectToOrganizationBySlug(slug);
    // Reached only after the connection succeeded. A failure is logged and leaves the screen with
    // its other buttons in use.
    window.location.reload();
  } catch (error) {
    console.error('The organization could not be reached again:', error);
  }
}

/** Signed in, but the organization cannot be read. */
export function OrganizationError() {
  const translator = useTranslator();
  return (
    <MessageCard
      title={translator('Home.loadingOrganizationInfo')}
      description={translator('Home.ifContinueHavingProblems')}
    >
      <Button size="sm" variant="outline" onClick={reconnect}>
        {translator('Home.reconnect')}
      </Button>
      <Button size="sm" variant="outline" onClick={() => window.location.reload()}>
        {translator('Home.reloadPage')}
      </Button>
      {/* Where the member was removed, another one has to sign in. */}
      <Button size="sm" variant="outline" asChild>
        <Link to="/fast-switch" replace>
          {translator('FastSwitch.title')}
        </Link>
      </Button>
      <Button size="sm" variant="outline" onClick={leaveForSignIn}>
        {translator('Home.goToLogin')}
      </Button>
    </MessageCard>
  );
}
