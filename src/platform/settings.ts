/** The addresses that differ from one installation to the next. */
export interface InstallationSettings {
  /** The registry knows which backend belongs to which organization. */
  registryUrl: string;
  registryAnonKey: string;
  /** Where crashes are reported; nowhere when empty. */
  crashReportDsn: string;
}

declare global {
  /** Set by the server of the page before its script runs; wins over what was built in. */
  var mokaraSettings: Partial<InstallationSettings> | undefined;
}

export const installationSettings = (): InstallationSettings => ({
  registryUrl: import.meta.env?.VITE_REGISTRY_URL ?? '',
  registryAnonKey: import.meta.env?.VITE_REGISTRY_ANON_KEY ?? '',
  crashReportDsn: import.meta.env?.VITE_CRASH_REPORT_DSN ?? '',
  ...globalThis.mokaraSettings,
});
