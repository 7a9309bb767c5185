/*
 * Decides whether the news of the running version are due, by comparing it with the version last
 * stored on the device. Closing the dialog stores the running version.
 */
import { useEffect } from 'react';
import changelogText from '../../../CHANGELOG.md?raw';
import { useLocalStorageState } from '../../platform/use-local-storage-state';
import { CURRENT_APP_VERSION } from '../../platform/version';
import { hasChangelogChanges, parseChangelog } from './changelog';

const changes = parseChangelog(changelogText).get(CURRENT_APP_VERSION);
const hasChanges = hasChangelogChanges(changes);

/** Each version's news show once on a device, those of an older version as well. */
export function useWhatsNew() {
  const [lastVersion, setLastVersion] = useLocalStorageState<string>(
    'whatsNewLastVersion',
    '0.0.0',
  );
  const isNewHere = lastVersion !== CURRENT_APP_VERSION;

  // A version without news has no dialog to close, so it is stored here. After that `isNewHere` is
  // false and later renders store nothing.
  useEffect(() => {
    if (isNewHere && !hasChanges) setLastVersion(CURRENT_APP_VERSION);
  });

  return {
    showModal: isNewHere && hasChanges,
    changes,
    handleModalClose: () => setLastVersion(CURRENT_APP_VERSION),
  };
}
