import {
  createContext,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
} from 'react';
import { type Dictionary, englishDictionary } from './english-dictionary';
import { languageAtStart, storeLanguage } from './stored-language';
import { dictionaries, type Language, type Translator, translators } from './translate';

interface LanguageContextValue {
  userLanguage: Language;
  setUserLanguage: (language: Language) => void;
  dictionary: Dictionary;
  translator: Translator;
}

export const LanguageContext = createContext<LanguageContextValue>({
  userLanguage: 'en',
  setUserLanguage: () => {},
  dictionary: englishDictionary,
  translator: () => '',
});

export function LanguageProvider({ children }: { children: ReactNode }) {
  const [userLanguage, setUserLanguage] = useState(languageAtStart);

  // Code outside of the screens reads the stored language, so it follows without delay.
  useLayoutEffect(() => {
    storeLanguage(userLanguage);
    document.documentElement.lang = userLanguage;
  }, [userLanguage]);

  const value = useMemo(
    () => ({
      userLanguage,
      setUserLanguage,
      dictionary: dictionaries[userLanguage],
      translator: translators[userLanguage],
    }),
    [userLanguage],
  );
  return <LanguageContext.Provider value={value}>{children}</LanguageContext.Provider>;
}

export const useLanguage = () => useContext(LanguageContext);

/** `const translator = useTranslator();` then `translator('Tabs.addItem')`. */
export const useTranslator = () => useContext(LanguageContext).translator;
