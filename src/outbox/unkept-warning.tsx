/*
 * Shows a full-width alert while some outbox entries exist only in memory, or while the device's
 * saved copy counts as outdated, and renders nothing when neither holds.
 */
import { HardDriveDownload } from 'lucide-react';
import { useDeviceCopy } from '../data/persisted-cache';
import { useTranslator } from '../i18n/language-context';
import { useOutbox } from './outbox';

/** Stays until everything that only this window knows has been sent, or is kept on the device. */
export function UnkeptWarning() {
  const translator = useTranslator();
  const count = useOutbox(
    ({ entries }) => entries.filter(({ isOnlyInMemory }) => isOnlyInMemory).length,
  );
  const isCopyOutdated = useDeviceCopy((state) => state.isOutdated);
  // The count goes first: 2 unkept entries and an outdated copy give only the message about the 2.
  if (count === 0 && !isCopyOutdated) return null;
  return (
    <p
      role="alert"
      className="flex w-full items-center justify-center gap-2 bg-destructive px-4 py-2 text-center font-medium text-destructive-foreground text-sm"
    >
      <HardDriveDownload aria-hidden className="size-4 shrink-0" />
      {count > 0
        ? translator('Offline.deviceFull', { count: String(count) })
        : translator('Offline.copyOutdated')}
    </p>
  );
}
