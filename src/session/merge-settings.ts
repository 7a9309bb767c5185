import type { OrganizationSettings } from './organization';

/**
 * The settings are one JSON value, and a page that started offline may hold a copy that is days
 * old. Only what the person changed on it goes on top of what the backend holds now; the rest of
 * the copy would bring back old printers.
 */
export function mergeSettings(
  copyOnPage: OrganizationSettings,
  wanted: OrganizationSettings,
  stored: OrganizationSettings,
): OrganizationSettings {
  const merged: Record<string, unknown> = { ...stored };
  const before: Record<string, unknown> = { ...copyOnPage };
  const after: Record<string, unknown> = { ...wanted };
  for (const key of new Set([...Object.keys(before), ...Object.keys(after)])) {
    if (JSON.stringify(before[key]) === JSON.stringify(after[key])) continue;
    if (after[key] === undefined) delete merged[key];
    else merged[key] = after[key];
  }
  return merged;
}
