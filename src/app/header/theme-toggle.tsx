/*
 * A button that steps through the three themes, its icon following the colours in force and not
 * the setting.
 */
import { Moon, Sun } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { Button, type ButtonProps } from '../../ui/button';
import { type Theme, useTheme } from '../../ui/theme';

const NEXT: Record<Theme, Theme> = { light: 'dark', dark: 'system', system: 'light' };

/**
 * The caller's onClick is taken out of the props, or the spread below would replace the handler
 * that changes the theme.
 */
export function ThemeToggle({ onClick, ...props }: ButtonProps) {
  const translator = useTranslator();
  const { theme, setTheme } = useTheme();
  return (
    <Button
      type="button"
      variant="outline"
      size="icon"
      onClick={(event) => {
        onClick?.(event);
        setTheme(NEXT[theme]);
      }}
      {...props}
    >
      <Sun className="transition-transform dark:-rotate-90 dark:scale-0" />
      <Moon className="absolute rotate-90 scale-0 transition-transform dark:rotate-0 dark:scale-100" />
      <span className="sr-only">{translator('Settings.toggleTheme')}</span>
    </Button>
  );
}
