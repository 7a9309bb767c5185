import { create } from 'zustand';
import { readStoredText, removeStored, writeStoredText } from '../../platform/storage';

const STORAGE_KEY = 'office-nav-tour';

export const useTourState = create(() => ({
  isSeen: readStoredText(STORAGE_KEY) === 'seen',
  /** Asked for again, it begins anew even where it could not be shown before. */
  replays: 0,
  // Until it is known whether there are news.
  isSuppressed: true,
}));

/** While another dialog speaks to the person, the tour waits. */
export const setTourSuppressed = (isSuppressed: boolean) => useTourState.setState({ isSuppressed });

export function markTourSeen() {
  writeStoredText(STORAGE_KEY, 'seen');
  useTourState.setState({ isSeen: true });
}

export function replayTour() {
  removeStored(STORAGE_KEY);
  useTourState.setState(({ replays }) => ({ isSeen: false, replays: replays + 1 }));
}
