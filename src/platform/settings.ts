/** What differs from one installation to the next. */
export interface InstallationSettings {
  /** The registry knows which backend belongs to which organization. */
  registryUrl: string;
  registryKey: string;
  /** Where crashes are reported; nowhere when empty. */
  crashReportDsn: string;
  /** Where the program is on the web, for links in mails that the desktop program asks for. */
  publicUrl: string;
  /** A link at the foot of the sign-in page; none without an address. */
  makerUrl: string;
  makerName: string;
  /** The organization whose printed paper leaves a wider margin at the right; usually none. */
  wideReceiptMarginSlug: string;
  /** Where a new organization gets a project of its own. */
  projectsUrl: string;
  /** The service that issues electronic invoices. */
  eInvoiceUrl: string;
  /** Hands that service each request for a document once; a plain web host has none. */
  invoiceRelayUrl: string;
  /** The site on which an organization looks after its documents; the service's own without one. */
  invoicingPortalUrl: string;
  /** Where the tax authority tells who has an identification, and which CABYS code a product. */
  taxAuthorityUrl: string;
  /** What a dollar costs today. */
  exchangeRateUrl: string;
  /** The service that knows people by their faces, and the key that tells it who asks. */
  faceApiUrl: string;
  faceApiKey: string;
  /** Where guests reserve a table themselves; an organization's page is below it. */
  bookingSiteUrl: string;
  /** The service that answers questions about the program and looks ahead at the stock. */
  aiApiUrl: string;
  /** Opens a chat with the number that follows. */
  whatsAppUrl: string;
}

let settings: InstallationSettings | undefined;

/** The server writes them into the page; a build for a plain web host carries them inside. */
export function installationSettings(): InstallationSettings {
  settings ??= {
    registryUrl: import.meta.env?.VITE_REGISTRY_URL ?? '',
    registryKey: import.meta.env?.VITE_REGISTRY_KEY ?? '',
    crashReportDsn: import.meta.env?.VITE_CRASH_REPORT_DSN ?? '',
    publicUrl: import.meta.env?.VITE_PUBLIC_URL ?? '',
    makerUrl: import.meta.env?.VITE_MAKER_URL ?? '',
    makerName: import.meta.env?.VITE_MAKER_NAME ?? '',
    wideReceiptMarginSlug: import.meta.env?.VITE_WIDE_RECEIPT_MARGIN_SLUG ?? '',
    projectsUrl: import.meta.env?.VITE_PROJECTS_URL ?? 'https://supabase.com',
    eInvoiceUrl: import.meta.env?.VITE_E_INVOICE_URL ?? '',
    invoiceRelayUrl: '',
    invoicingPortalUrl: import.meta.env?.VITE_INVOICING_PORTAL_URL ?? '',
    taxAuthorityUrl: import.meta.env?.VITE_TAX_AUTHORITY_URL ?? '',
    exchangeRateUrl: import.meta.env?.VITE_EXCHANGE_RATE_URL ?? '',
    faceApiUrl: import.meta.env?.VITE_FACE_API_URL ?? '',
    faceApiKey: import.meta.env?.VITE_FACE_API_KEY ?? '',
    bookingSiteUrl: import.meta.env?.VITE_BOOKING_SITE_URL ?? '',
    aiApiUrl: import.meta.env?.VITE_AI_API_URL ?? '',
    whatsAppUrl: import.meta.env?.VITE_WHATSAPP_URL ?? 'https://wa.me',
    ...settingsInPage(),
  };
  return settings;
}

function settingsInPage(): Partial<InstallationSettings> {
  if (typeof document === 'undefined') return {};
  return JSON.parse(document.getElementById('installation')?.textContent || '{}');
}
