/*
 * A search box with a list of matching catalogue codes, for choosing one. What is typed goes
 * through a pause before it becomes a request, while the list on screen is narrowed with each
 * keystroke from the answer already there. The typed text is the only thing the component itself
 * keeps; the chosen code belongs to the parent, which gets the whole entry on a click.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { Check } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { plainText } from '../../i18n/plain-text';
import { Input } from '../../ui/input';
import { Spinner } from '../../ui/spinner';
import { type CabysCode, fetchCabysCodes } from './cabys-service';

const SHORTEST_SEARCH = 3;
const WAIT_MS = 500;

/** The text as it was when somebody last paused. */
function usePausedText(text: string) {
  const [paused, setPaused] = useState(text);
  useEffect(() => {
    const timer = setTimeout(() => setPaused(text), WAIT_MS);
    // Each keystroke cancels the timer of the one before, so text is only passed on once it has
    // stood for WAIT_MS.
    return () => clearTimeout(timer);
  }, [text]);
  return paused;
}

function useCabysCodes(text: string) {
  const term = usePausedText(text);
  // Looks at the live text, not the paused one: going from three letters to two empties the list
  // at once instead of half a second later.
  const isLongEnough = text.length >= SHORTEST_SEARCH;
  const { data = [], isFetching } = useQuery({
    queryKey: ['cabysCodes', term],
    // The signal lets a request be cancelled when its result is no longer wanted.
    queryFn: ({ signal }) => fetchCabysCodes(term, signal),
    enabled: isLongEnough && term.length >= SHORTEST_SEARCH,
    placeholderData: keepPreviousData,
    retry: false,
  });
  // The data may still answer an earlier term, so it is filtered by what is typed now: entries
  // found for "arr" are narrowed to "arroz" while the new request waits. The line break between
  // code and description keeps a match from running across both.
  const searched = plainText(text);
  const codes = data.filter(({ codigo, descripcion }) =>
    plainText(`${codigo}\n${descripcion ?? ''}`).includes(searched),
  );
  return { codes: isLongEnough ? codes : [], isFetching };
}

type CabysCodeSearchProps = { chosen: string; onChoose: (code: CabysCode) => void };

/** Asks the tax authority's catalogue. */
export function CabysCodeSearch({ chosen, onChoose }: CabysCodeSearchProps) {
  const translator = useTranslator();
  const [text, setText] = useState('');
  const { codes, isFetching } = useCabysCodes(text);
  return (
    <div className="grid gap-1 p-1">
      <Input
        aria-label={translator('Global.search')}
        placeholder={translator('Products.cabysCodeSearchPlaceholder')}
        autoComplete="off"
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
      <div className="max-h-50 overflow-y-auto">
        {codes.map((code) => (
          <button
            key={code.codigo}
            type="button"
            className="flex w-full items-center gap-2 rounded-sm px-2 py-1.5 text-left text-sm hover:bg-accent focus-visible:bg-accent"
            onClick={() => onChoose(code)}
          >
            <span className="min-w-0 flex-1">
              <span className="font-semibold">{code.codigo}</span>
              <span className="block truncate text-muted-foreground text-xs">
                {code.descripcion}
              </span>
            </span>
            {code.codigo === chosen && <Check aria-hidden className="size-4" />}
          </button>
        ))}
        {codes.length === 0 && (
          <output className="flex justify-center p-4 text-center text-muted-foreground text-sm">
            {isFetching ? <Spinner /> : translator('Products.noCabysCodesFound')}
          </output>
        )}
      </div>
    </div>
  );
}
