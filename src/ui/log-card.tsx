import type { ReactNode } from 'react';
import { useTranslator } from '../i18n/language-context';
import { BoltLoader } from './bolt-loader';
import { Button } from './button';
import { Panel } from './panel';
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
  const translator = useTranslator();
  if (isLoading) {
    return (
      <div className="flex flex-col items-center gap-3 p-10 text-muted-foreground text-sm">
        <BoltLoader size="md" ringAndSpin={false} />
        {loadingText}
      </div>
    );
  }
  if (error) {
    return (
      <StateMessage tone="destructive" title={errorText}>
        {onRetry && (
          <Button variant="outline" onClick={onRetry}>
            {translator('Global.retry')}
          </Button>
        )}
      </StateMessage>
    );
  }
  if (isEmpty) return <StateMessage title={emptyText} />;
  return children;
}
