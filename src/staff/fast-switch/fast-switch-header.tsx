/*
 * Keeps the logo and the exit button in view at the top while the tiles scroll; pressing the
 * button only calls back, and the caller decides what follows.
 */
import { LogOut } from 'lucide-react';
import { Button } from '../../ui/button';
import { Logo } from '../../ui/logo';

type FastSwitchHeaderProps = { exitToLoginLabel: string; onExitToLogin: () => void };

export function FastSwitchHeader({ exitToLoginLabel, onExitToLogin }: FastSwitchHeaderProps) {
  return (
    <header className="sticky top-0 z-10 flex h-14 items-center justify-between gap-4 border-b bg-background px-4">
      <Logo />
      <Button type="button" variant="outline" onClick={onExitToLogin}>
        <LogOut />
        {exitToLoginLabel}
      </Button>
    </header>
  );
}
