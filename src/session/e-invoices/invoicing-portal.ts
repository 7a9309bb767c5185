import { isDesktopApp } from '../../platform/environment';
import { installationSettings } from '../../platform/settings';

const portalUrl = () => installationSettings().invoicingPortalUrl.trim().replace(/\/+$/, '');

/**
 * An empty window for the portal: only during the tap does the browser let one open. Null without a
 * portal, or when it is blocked.
 */
export function openPortalWindow(): Window | null {
  if (!portalUrl()) return null;
  const opened = window.open('', '_blank');
  // The portal must not reach back into the register.
  if (opened) opened.opener = null;
  return opened;
}

/** The tokens travel behind the "#", which no server and no log ever sees. */
function portalAddress(token: string, refreshToken?: string) {
  const tokens = new URLSearchParams({ token });
  if (refreshToken) tokens.set('refresh', refreshToken);
  return `${portalUrl()}/embed/invoices#${tokens}`;
}

export function openInvoicingPortal(
  token: string,
  refreshToken?: string,
  targetWindow?: Window | null,
) {
  if (!portalUrl()) {
    openOwnPage(token);
    return;
  }
  // The desktop program opens no empty window, and needs no tap to open this one.
  if (isDesktopApp()) {
    window.open(portalAddress(token, refreshToken), '_blank', 'noopener,noreferrer');
    return;
  }
  const target = targetWindow && !targetWindow.closed ? targetWindow : openPortalWindow();
  if (!target) {
    throw new Error(
      'No se pudo abrir Quivora. Permite ventanas emergentes para este sitio e intenta de nuevo.',
    );
  }
  const link = target.document.createElement('a');
  link.href = portalAddress(token, refreshToken);
  link.rel = 'noreferrer';
  target.document.body.append(link);
  link.click();
}

/** Without a portal, the service itself shows a page with the documents. */
function openOwnPage(token: string) {
  const service = installationSettings().eInvoiceUrl;
  if (!service) throw new Error('Hacienda client base URL is not configured');
  const form = document.createElement('form');
  form.method = 'POST';
  form.action = `${service}/invoices/invoices-list-form`;
  form.target = '_blank';
  form.rel = 'noopener';
  const field = document.createElement('input');
  field.type = 'hidden';
  field.name = 'token';
  field.value = token;
  form.append(field);
  document.body.append(form);
  form.submit();
  form.remove();
}
