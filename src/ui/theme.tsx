import { createContext, type ReactNode, use, useLayoutEffect, useMemo, useState } from 'react';

export type Theme = 'light' | 'dark' | 'system';

// The page's own script reads it too, so that a dark room sees no white flash.
const STORAGE_KEY = 'theme';
const prefersDark = () => window.matchMedia('(prefers-color-scheme: dark)');

const ThemeContext = createContext<{ theme: Theme; setTheme: (theme: Theme) => void }>({
  theme: 'system',
  setTheme: () => {},
});

export const useTheme = () => use(ThemeContext);

function storedTheme(): Theme {
  try {
    const stored = localStorage.getItem(STORAGE_KEY);
    return stored === 'light' || stored === 'dark' ? stored : 'system';
  } catch {
    return 'system'; // Storage is closed to this page: the theme lasts until it is reloaded.
  }
}

/** Sets the theme as a class on the document root, and keeps the choice on the device. */
export function ThemeProvider({ children }: { children: ReactNode }) {
  const [theme, setTheme] = useState(storedTheme);

  useLayoutEffect(() => {
    const query = prefersDark();
    const apply = () => {
      const isDark = theme === 'dark' || (theme === 'system' && query.matches);
      document.documentElement.classList.toggle('dark', isDark);
    };
    apply();
    query.addEventListener('change', apply);
    return () => query.removeEventListener('change', apply);
  }, [theme]);

  const value = useMemo(
    () => ({
      theme,
      setTheme: (next: Theme) => {
        setTheme(next);
        try {
          localStorage.setItem(STORAGE_KEY, next);
        } catch (error) {
          console.warn('The theme could not be kept on this device', error);
        }
      },
    }),
    [theme],
  );
  return <ThemeContext value={value}>{children}</ThemeContext>;
}
