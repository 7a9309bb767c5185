import { installationSettings } from '../../../platform/settings';

/** Where guests book themselves; empty where there is no such site. */
export function buildBookingLink(slug: string, site = installationSettings().bookingSiteUrl) {
  const name = slug.trim();
  return name && site ? `${site.replace(/\/+$/, '')}/${encodeURIComponent(name)}` : '';
}
