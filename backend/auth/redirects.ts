/**
 * Where a link in a mail may lead. Anybody can ask for a mail to anybody, and the address that the
 * link leads to gets the tokens: it has to be a page of this installation.
 */
export function allowedRedirect(wanted: string | null, site: string) {
  if (!wanted || !URL.canParse(wanted)) return site;
  const { protocol, hostname } = new URL(wanted);
  const home = new URL(site).hostname;
  const isOurs =
    hostname === home ||
    hostname.endsWith(`.${home}`) ||
    (home === 'localhost' && hostname === '127.0.0.1');
  return isOurs && ['http:', 'https:'].includes(protocol) ? wanted : site;
}

/** The query part stays, the rest travels behind "#", which no server and no referrer sees. */
export function withFragment(address: string, values: Record<string, string>) {
  const url = new URL(address);
  url.hash = String(new URLSearchParams(values));
  return String(url);
}
