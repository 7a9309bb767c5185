import { type ComponentType, lazy, useState } from 'react';

/** A page in a module of its own. */
export interface LazyPage {
  /** Gets the module ahead of the page's first showing. */
  fetch: () => Promise<unknown>;
  /** The page itself once it is there. */
  component: () => ComponentType;
}

export function lazyPage<Name extends string>(
  name: Name,
  load: () => Promise<Record<Name, ComponentType>>,
): LazyPage {
  let fetched: ComponentType | undefined;
  const fetch = async () => {
    fetched = (await load())[name];
    return { default: fetched };
  };
  const fetchedWhenShown = lazy(fetch);
  return { fetch, component: () => fetched ?? fetchedWhenShown };
}

/**
 * React would hold back a page that had to wait for its module, however shortly, for 300 ms; one
 * that was fetched ahead shows at once.
 */
export function ShowPage({ page }: { page: LazyPage }) {
  const [Page] = useState(page.component);
  return <Page />;
}
