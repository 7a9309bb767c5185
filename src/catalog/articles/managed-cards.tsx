import { FolderOpen, Plus } from 'lucide-react';
import type { ReactNode } from 'react';
import { Button } from '../../ui/button';
import { PageLoading } from '../../ui/page-loading';
import { ReadFailure } from '../../ui/read-failure';
import { StateMessage } from '../../ui/state-message';
import { EditAndDelete, type EditAndDeleteProps } from './edit-and-delete';

type ManagedCardsProps = {
  addLabel: string;
  onAdd: () => void;
  /** Beside the button that adds. */
  filter?: ReactNode;
  isLoading: boolean;
  error: Error | null;
  refetch: () => void;
  isEmpty: boolean;
  emptyTitle: string;
  emptyText: string;
  children: ReactNode;
};

/** What staff add to, change and delete from: categories, modifiers. */
export function ManagedCards({
  addLabel,
  onAdd,
  filter,
  isLoading,
  error,
  refetch,
  isEmpty,
  emptyTitle,
  emptyText,
  children,
}: ManagedCardsProps) {
  const content = () => {
    if (isLoading) return <PageLoading />;
    if (error && isEmpty) return <ReadFailure onRetry={refetch} />;
    if (isEmpty) return <StateMessage icon={<FolderOpen />} title={emptyTitle} text={emptyText} />;
    return <div className="grid gap-3 md:grid-cols-2 lg:grid-cols-3">{children}</div>;
  };
  return (
    <>
      <div className="flex flex-wrap items-end justify-between gap-3">
        {filter}
        <Button type="button" className="ml-auto" onClick={onAdd}>
          <Plus />
          {addLabel}
        </Button>
      </div>
      {content()}
    </>
  );
}

type ManagedCardProps = EditAndDeleteProps & {
  /** Badges and notes. */
  children: ReactNode;
};

export function ManagedCard({ children, ...item }: ManagedCardProps) {
  return (
    <article className="flex min-w-0 flex-col gap-2 rounded-lg border bg-card p-3">
      <div className="flex items-start gap-1">
        <h3 className="min-w-0 flex-1 break-words py-1.5 font-semibold leading-6">{item.name}</h3>
        <EditAndDelete {...item} />
      </div>
      {children}
    </article>
  );
}
