/** What differs from one installation to the next. */
export interface InstallationSettings {
  /** The registry knows which backend belongs to which organization. */
  registryUrl: string;
  registryKey: string;
  /** Where crashes are reported; nowhere when empty. */
  crashReportDsn: string;
}

let settings: InstallationSettings | undefined;

/** The server writes them into the page; a build for a plain web host carries them inside. */
export function installationSettings(): InstallationSettings {
  settings ??= {
    registryUrl: import.meta.env?.VITE_REGISTRY_URL ?? '',
    registryKey: import.meta.env?.VITE_REGISTRY_KEY ?? '',
    crashReportDsn: import.meta.env?.VITE_CRASH_REPORT_DSN ?? '',
    ...settingsInPage(),
  };
  return settings;
}

function settingsInPage(): Partial<InstallationSettings> {
  if (typeof document === 'undefined') return {};
  return JSON.parse(document.getElementById('installation')?.textContent || '{}');
}
