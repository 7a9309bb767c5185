import { Search } from 'lucide-react';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Input } from '../../ui/input';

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

  const placeholder = translator('Clients.searchClientPlaceholder');
  return (
    <div className="relative w-full max-w-md">
      <Search
        aria-hidden
        className="absolute top-1/2 left-3 z-10 size-4 -translate-y-1/2 text-muted-foreground"
      />
      <Input
        clearable
        aria-label={placeholder}
        placeholder={placeholder}
        className="pl-9"
        value={text}
        onChange={({ target }) => setText(target.value)}
      />
    </div>
  );
}
