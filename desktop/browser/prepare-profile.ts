import { existsSync, mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Who shares a register must neither be asked for passwords to keep nor be offered them. */
const PREFERENCES = {
  credentials_enable_service: false,
  autofill: { profile_enabled: false, credit_card_enabled: false },
};

/** The browser's profile of the program: its folder, with what the browser may not do there. */
export function prepareProfile(folder: string) {
  const profile = join(folder, 'browser');
  const preferences = join(profile, 'Default', 'Preferences');
  if (!existsSync(preferences)) {
    mkdirSync(join(profile, 'Default'), { recursive: true });
    writeFileSync(preferences, JSON.stringify(PREFERENCES));
  }
  return profile;
}
