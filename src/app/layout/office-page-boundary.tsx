/*
 * Catches what a page throws while rendering and shows a retry message if its code could not be
 * loaded for want of a connection. Other errors are thrown on to the next boundary above. The
 * caught error stays in the state until the path changes or a retry clears it.
 */
import { CloudOff } from 'lucide-react';
import { Component, type ReactNode } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { isQueryOnline } from '../../platform/reachability';
import { Button } from '../../ui/button';
import { StateMessage } from '../../ui/state-message';
import { fetchPage } from '../pages';
import { isStaleChunkError } from '../recovery/stale-modules';

interface Props {
  path: string;
  children: ReactNode;
}

/** A page that this device never opened can't come without a connection. The menu stays in use. */
export class OfficePageBoundary extends Component<Props, { error: unknown }> {
  override state = { error: null };

  static getDerivedStateFromError = (error: unknown) => ({ error });

  override componentDidUpdate({ path }: Props) {
    // The argument holds the previous props. Without this the message would stay on the next page
    // too.
    if (path !== this.props.path && this.state.error) this.setState({ error: null });
  }

  override render() {
    const { error } = this.state;
    if (!error) return this.props.children;
    // Both signs must say online before a stale chunk is passed on; one that says offline keeps it
    // here.
    if (!isStaleChunkError(error) || (navigator.onLine && isQueryOnline())) throw error;
    return (
      <PageNotHere
        onRetry={async () => {
          // A failed fetch is caught inside, so the error is cleared either way and the page gets
          // another try.
          await fetchPage(this.props.path);
          this.setState({ error: null });
        }}
      />
    );
  }
}

function PageNotHere({ onRetry }: { onRetry: () => void }) {
  const translator = useTranslator();
  return (
    <StateMessage
      icon={<CloudOff />}
      title={translator('Offline.pageNotHere')}
      text={translator('Offline.pageNotHereDescription')}
    >
      <Button variant="outline" onClick={onRetry}>
        {translator('Global.retry')}
      </Button>
    </StateMessage>
  );
}
