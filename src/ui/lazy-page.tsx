import { type ComponentType, lazy, type ReactNode, Suspense, useState } from 'react';
import { currentLanguage, loadLanguage } from '../i18n/languages';

/** A component in a module of its own. */
type Fetched<Props> = ((props: Props) => ReactNode) & {
  /** Gets the module ahead of the component's first showing. */
  fetch: () => Promise<unknown>;
};

type Load<Name extends string, Props> = () => Promise<Record<Name, ComponentType<Props>>>;

/** The first screen of a device says little, and waits for nothing else. */
type Texts = 'all' | 'first';

const known: { name: string; fetch: () => Promise<unknown> }[] = [];

export function lazyPage<Name extends string, Props extends object>(
  name: Name,
  load: Load<Name, Props>,
  texts: Texts = 'all',
): Fetched<Props> {
  let fetched: ComponentType<Props> | undefined;
  const fetch = async () => {
    const [module] = await Promise.all([
      load(),
      texts === 'all' && loadLanguage(currentLanguage()),
    ]);
    fetched = module[name];
    return { default: fetched };
  };
  known.push({ name, fetch });
  const fetchedWhenShown = lazy(fetch);
  const component = () => fetched ?? fetchedWhenShown;
  return Object.assign((props: Props) => <Show component={component} props={props} />, { fetch });
}

/**
 * React would hold back a page that had to wait for its module, however shortly, for 300 ms; one
 * that was fetched ahead shows at once.
 */
function Show<Props extends object>({
  component,
  props,
}: {
  component: () => ComponentType<Props>;
  props: Props;
}) {
  const [Component] = useState(component);
  return <Component {...props} />;
}

/** For a part of a page, such as a dialog: until it is there, nothing shows in its place. */
export function lazyPart<Name extends string, Props extends object>(
  name: Name,
  load: Load<Name, Props>,
): Fetched<Props> {
  const part = lazyPage(name, load);
  return Object.assign((props: Props) => <Suspense>{part(props)}</Suspense>, { fetch: part.fetch });
}

/** What was fetched ahead opens when the internet has dropped, also if nobody has looked at it yet. */
export async function fetchAhead(except: { fetch: () => Promise<unknown> }[]) {
  const later = new Set(except.map(({ fetch }) => fetch));
  // Grows on the way: a page brings the names of its own parts.
  for (const { name, fetch } of known) {
    if (later.has(fetch)) continue;
    try {
      await fetch();
    } catch (error) {
      // Shown, it is fetched again, and then a failure reaches somebody.
      console.warn(`${name} could not be fetched ahead:`, error);
    }
  }
}
