import { currentPath } from '../platform/navigation';
import { Office } from './layout/office-layout';
import { isOfficePage } from './layout/page-kind';
import { fetchPage, staffPages } from './pages';

/** Before anything is drawn: asked for one after the other, its parts would come much later. */
export function fetchFirstScreen() {
  const path = currentPath();
  void fetchPage(path);
  // A failure comes back when the frame is shown, and reaches somebody there.
  if (path in staffPages && isOfficePage(path)) Office.fetch().catch(() => {});
}
