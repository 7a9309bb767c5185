import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { SearchField } from '../../ui/search-field';

const TYPING_PAUSE_MS = 300;

/** Reports the text when nobody types any more, and an emptied field at once. */
export function ClientSearchBar({ onSearch }: { onSearch: (text: string) => void }) {
  const translator = useTranslator();
  const [text, setText] = useState('');
  const report = useEffectEvent(onSearch);
  useEffect(() => {
    const timer = setTimeout(() => report(text), text ? TYPING_PAUSE_MS : 0);
    return () => clearTimeout(timer);
  }, [text]);

  return (
    <SearchField
      className="w-full max-w-md"
      placeholder={translator('Clients.searchClientPlaceholder')}
      value={text}
      onChange={setText}
    />
  );
}
