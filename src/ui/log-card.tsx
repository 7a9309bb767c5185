import type { ReactNode } from 'react';
import { PageLoading } from './page-loading';
import { Panel } from './panel';
import { ReadFailure } from './read-failure';
import { StateMessage } from './state-message';

type LogCardProps = {
  title?: string;
  headerActions?: ReactNode;
  isLoading: boolean;
  error?: unknown;
  isEmpty: boolean;
  loadingText: string;
  emptyText: string;
  errorText: string;
  /** Reads the log again after a failure. */
  onRetry?: () => void;
  children: ReactNode;
};

/** The panel of one log: its content, or why there is none. */
export function LogCard({ title, headerActions, ...log }: LogCardProps) {
  return (
    <Panel flush title={title} actions={headerActions}>
      <LogContent {...log} />
    </Panel>
  );
}

function LogContent({
  isLoading,
  error,
  isEmpty,
  loadingText,
  emptyText,
  errorText,
  onRetry,
  children,
}: Omit<LogCardProps, 'title' | 'headerActions'>) {
  if (isLoading) return <PageLoading text={loadingText} />;
  if (error) {
    return <ReadFailure title={errorText} onRetry={onRetry} />;
  }
  if (isEmpty) return <StateMessage title={emptyText} />;
  return children;
}
