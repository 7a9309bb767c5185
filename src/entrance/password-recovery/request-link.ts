/*
 * Checks the input, connects to the organization's backend and has it mail a link that leads to
 * the reset page. Expected failures come back as a refusal for the form to show, while null means
 * the request was accepted.
 */
import { normalizeSlug } from '../../data/registry-client';
import { tenantService } from '../../data/tenant-service';
import { knownReason } from '../../i18n/describe-failure';
import type { TranslationKey } from '../../i18n/translate';
import { isDesktopApp } from '../../platform/environment';
import { errorMessage } from '../../platform/failures';
import { installationSettings } from '../../platform/settings';
import { useAuthStore } from '../../session/auth-store';

/** A mail program can't open the page that lies inside the desktop program. */
function linkAddress(slug: string) {
  const { origin } = window.location;
  // The page's own origin serves in a browser, and also on the desktop when no public address is
  // set.
  const site = (isDesktopApp() && installationSettings().publicUrl) || origin;
  return `${site.replace(/\/$/, '')}/auth/reset-password?organization_slug=${encodeURIComponent(slug)}`;
}

async function connect(slug: string) {
  const connection = await tenantService.openOrganization(slug);
  // Somebody may be at work on this device, for another organization.
  if (!useAuthStore.getState().user) tenantService.activate(connection);
  return connection.client;
}

/**
 * A key still has to be translated; text is shown as it is.
 */
export type Refusal = { key: TranslationKey } | { text: string };

const isMailFailure = (message: string, status: number | undefined) =>
  status === 500 ||
  ['Error sending recovery email', 'unexpected_failure'].some((part) => message.includes(part));

/** Has the organization mail a recovery link; answers why not. */
export async function requestRecoveryLink(
  organization: string,
  email: string,
): Promise<Refusal | null> {
  // Blank input is refused before a connection is tried.
  const slug = normalizeSlug(organization) || organization.trim().toLowerCase();
  if (!slug) return { key: 'Errors.organizationIdRequired' };
  if (!email.trim()) return { key: 'Errors.emailRequired' };

  const client = await connect(slug).catch((error) => {
    console.error('Error sending the recovery link:', error);
    return null;
  });
  if (!client) return { key: 'Errors.organizationNotFound' };

  const { error } = await client.auth.resetPasswordForEmail(email.trim(), {
    redirectTo: linkAddress(slug),
  });
  if (!error) return null;
  console.error('Error sending the recovery link:', error);
  // Tested before the known reasons, so a status of 500 is reported as a mail problem whatever its
  // message says. After that come a known reason, the raw message and, if that is empty, a general
  // text.
  if (isMailFailure(error.message, error.status)) return { key: 'Auth.emailServiceNotConfigured' };
  const key = knownReason(error);
  if (key) return { key };
  const text = errorMessage(error);
  return text ? { text } : { key: 'Auth.resetPasswordError' };
}
