import {
  createContext,
  type ReactNode,
  use,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { isDesktopApp } from '../platform/environment';
import {
  currentLanguage,
  keepLanguage,
  type Language,
  loadFirstTexts,
  loadLanguage,
} from './languages';
import type { Translator } from './translate';

interface LanguageContextValue {
  userLanguage: Language;
  /** Fails when the language was never used on this device and there is no connection. */
  setUserLanguage: (language: Language) => Promise<void>;
  translator: Translator;
}

export const LanguageContext = createContext<LanguageContextValue>({
  userLanguage: 'en',
  setUserLanguage: async () => {},
  translator: () => '',
});

let firstLanguage: ReturnType<typeof loadFirstTexts> | undefined;

export function LanguageProvider({ children }: { children: ReactNode }) {
  firstLanguage ??= loadFirstTexts(currentLanguage());
  const [{ language, translator }, setLanguage] = useState(use(firstLanguage));

  useLayoutEffect(() => {
    keepLanguage(language);
    document.documentElement.lang = language;
    if (isDesktopApp()) globalThis.desktopBridge?.syncLanguage?.(language);
  }, [language]);

  const value = useMemo(
    () => ({
      userLanguage: language,
      setUserLanguage: async (next: Language) => setLanguage(await loadLanguage(next)),
      translator,
    }),
    [language, translator],
  );
  return <LanguageContext value={value}>{children}</LanguageContext>;
}

export const useLanguage = () => useContext(LanguageContext);

/** `const translator = useTranslator();` then `translator('Tabs.addItem')`. */
export const useTranslator = () => useContext(LanguageContext).translator;
