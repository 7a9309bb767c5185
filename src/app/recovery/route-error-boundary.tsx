/*
 * Catches what its children throw and decides between a loader, an automatic reload and the
 * recovery screen. A stale chunk shows the loader while a reload is tried, and the recovery screen
 * if that is refused; any other error is reported and gets the screen at once.
 */
import { Component, type ErrorInfo, type ReactNode } from 'react';
import { BoltLoader } from '../../ui/bolt-loader';
import { reportCrash } from '../crash-reporter';
import { AppRecoveryScreen } from './app-recovery-screen';
import { isStaleChunkError, isStaleChunkReloadPending, tryStaleChunkReload } from './stale-modules';

interface Props {
  /** Another page clears the error. */
  resetKey: string;
  children: ReactNode;
}

interface State {
  /**
   * Wrapped in an object, so that even a thrown null counts as a failure.
   */
  failure: { error: unknown } | null;
  isRecovering: boolean;
}

const noFailure: State = { failure: null, isRecovering: false };

/** One broken page does not take the program down. */
export class RouteErrorBoundary extends Component<Props, State> {
  override state = noFailure;

  static getDerivedStateFromError(error: unknown): State {
    // Set before the first render after the error, so the recovery screen does not flash up ahead
    // of a reload.
    return { failure: { error }, isRecovering: isStaleChunkError(error) };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    // While the page is being replaced, half-loaded modules fail in ways that mean nothing.
    if (isStaleChunkReloadPending()) return;
    if (!isStaleChunkError(error)) {
      reportCrash(error, { componentStack });
      return;
    }
    void tryStaleChunkReload().then((isReloading) => {
      if (!isReloading) this.setState({ isRecovering: false });
    });
  }

  override componentDidUpdate(previous: Props) {
    // The key must have changed: this also runs right after an error was caught, and clearing it
    // then would render the broken page again.
    const isElsewhere = previous.resetKey !== this.props.resetKey;
    if (isElsewhere && this.state.failure && !isStaleChunkReloadPending()) {
      this.setState(noFailure);
    }
  }

  override render() {
    const { failure, isRecovering } = this.state;
    if (!failure) return this.props.children;
    if (isRecovering || isStaleChunkReloadPending()) {
      return (
        <div className="flex min-h-dvh items-center justify-center">
          <BoltLoader size="lg" />
        </div>
      );
    }
    return <AppRecoveryScreen isStale={isStaleChunkError(failure.error)} />;
  }
}
