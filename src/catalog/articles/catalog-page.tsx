import { type ReactNode, useState } from 'react';
import { readStoredText, writeStoredText } from '../../platform/storage';
import { OfficePage } from '../../ui/office-page';
import { SegmentedControl } from '../../ui/segmented-control';
import type { MenuAction } from './action-menu';
import { ManageMenu } from './manage-menu';

export type CatalogView = {
  id: string;
  label: string;
  description: string;
  /** Of the "Manage" menu; none for those who may only look. */
  actions?: readonly MenuAction[];
  filters?: ReactNode;
  content: ReactNode;
};

type CatalogPageProps = {
  title: string;
  /** Where the device remembers the view. */
  storageKey: string;
  /** The first one is shown unless another was chosen. */
  views: readonly [CatalogView, ...CatalogView[]];
};

/** The frame of the products and the ingredients: one view at a time, each with its own menu. */
export function CatalogPage({ title, storageKey, views }: CatalogPageProps) {
  const [chosen, setChosen] = useState(() => readStoredText(storageKey));
  const view = views.find(({ id }) => id === chosen) ?? views[0];
  const choose = (id: string) => {
    if (!id) return;
    setChosen(id);
    writeStoredText(storageKey, id);
  };

  return (
    <OfficePage
      title={title}
      description={view.description}
      views={
        views.length > 1 && (
          <SegmentedControl.Root aria-label={title} value={view.id} onValueChange={choose}>
            {views.map(({ id, label }) => (
              <SegmentedControl.Item key={id} value={id}>
                {label}
              </SegmentedControl.Item>
            ))}
          </SegmentedControl.Root>
        )
      }
      actions={view.actions?.length ? <ManageMenu actions={view.actions} /> : undefined}
      filters={view.filters}
    >
      {view.content}
    </OfficePage>
  );
}
