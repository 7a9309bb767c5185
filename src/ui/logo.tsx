import { useState } from 'react';
import { cn } from './cn';
import logo from './images/mokara-logo-transparent.png';

/** One picture for both themes: turned over, its ink is white and its amber stays amber. */
const onDark = '[filter:invert(1)_hue-rotate(180deg)_brightness(1.45)]';
const inDarkTheme = 'dark:[filter:invert(1)_hue-rotate(180deg)_brightness(1.45)]';

export function Logo({ className, isOnDark = false }: { className?: string; isOnDark?: boolean }) {
  const [isMissing, setIsMissing] = useState(false);
  if (isMissing) return <span className="font-bold text-xl tracking-tight">mokara.</span>;
  return (
    <img
      src={logo}
      alt="Mokara logo"
      width={470}
      height={120}
      draggable={false}
      onError={() => setIsMissing(true)}
      className={cn('h-7 w-auto', isOnDark ? onDark : inDarkTheme, className)}
    />
  );
}
