/** The page to which the mail for a new password leads: it needs the tokens of its link. */
const RECOVERY_PAGE = '/auth/reset-password';

/** Whoever reads the address bar or the history would else be signed in by it. */
export function dropLinkTokens() {
  const { pathname, search, hash } = window.location;
  if (!/[#&](access|refresh)_token=/.test(hash)) return;
  window.history.replaceState(window.history.state, '', pathname + search);
}

/** Other links in mails, as the one that confirms an address, bring tokens that no page asks for. */
export function dropUnaskedTokens() {
  if (window.location.pathname !== RECOVERY_PAGE) dropLinkTokens();
}
