/*
 * Tells how the floor is doing: a loader while tables are fetched, after that a hint when there
 * are none and a badge while a change is being written.
 */
import { useTranslator } from '../../i18n/language-context';
import { BoltLoader } from '../../ui/bolt-loader';
import { Spinner } from '../../ui/spinner';
import { useIsFloorSyncing } from './use-floor-write';

/** Lies over the floor, and lets every tap through. */
export function FloorStatus({ isLoading, isEmpty }: { isLoading: boolean; isEmpty: boolean }) {
  const translator = useTranslator();
  const isSyncing = useIsFloorSyncing();
  // Comes first because isEmpty can be true before the tables have arrived, and the floor would
  // then claim to have none.
  if (isLoading) {
    return (
      <div className="absolute inset-0 grid place-content-center justify-items-center gap-2 rounded-lg bg-card/80">
        <BoltLoader />
        {translator('TablesView.loadingTables')}
      </div>
    );
  }
  // Hint and badge are independent and can show together.
  return (
    <div className="pointer-events-none absolute inset-0 grid place-items-center text-muted-foreground text-sm">
      {isEmpty && translator('TablesView.noTables')}
      {isSyncing && (
        <span
          role="status"
          className="absolute top-3 right-3 flex items-center gap-2 rounded-full border bg-card px-3 py-1"
        >
          <Spinner />
          {translator('TablesView.syncing')}
        </span>
      )}
    </div>
  );
}
