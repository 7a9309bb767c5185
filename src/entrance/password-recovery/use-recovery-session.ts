/*
 * Turns the address of the page into a recovery link and opens a session from it in an effect. The
 * result is a client, an error key, or null for both while the answer is pending. A link that
 * cannot be read counts as an error straight away, without a session being tried.
 */
import { useEffect, useMemo, useState } from 'react';
import { useLocation } from 'react-router';
import type { BackendClient } from '../../data/backend-client';
import { dropLinkTokens } from '../../platform/link-tokens';
import { openRecoverySession, readRecoveryLink } from './recovery-session';

/** The client that may set the new password, as long as the page was opened by a valid link. */
export function useRecoverySession() {
  const { search, hash } = useLocation();
  // The effect below depends on this object, so the memo keeps its own state changes from starting
  // it again.
  const link = useMemo(() => readRecoveryLink({ search, hash }), [search, hash]);
  const [session, setSession] = useState<{ client: BackendClient } | { hasFailed: true } | null>(
    null,
  );

  useEffect(() => {
    setSession(null);
    // Before anything else happens.
    dropLinkTokens();
    if (!link) return;

    // Belongs to one run of the effect: an answer that arrives after the link changed or the page
    // closed is dropped.
    let isCurrent = true;
    openRecoverySession(link)
      .then((client) => isCurrent && setSession({ client }))
      .catch((error) => {
        console.error('Error initializing password reset:', error);
        if (isCurrent) setSession({ hasFailed: true });
      });
    return () => {
      isCurrent = false;
    };
  }, [link]);

  return {
    slug: link?.slug,
    client: session && 'client' in session ? session.client : null,
    error: !link
      ? ('Errors.invalidResetLink' as const)
      : session && 'hasFailed' in session
        ? ('Errors.resetLinkError' as const)
        : null,
  };
}
