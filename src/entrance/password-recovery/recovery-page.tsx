/*
 * Gives the recovery pages their common frame: a centred card with a back link, a heading and
 * whatever content the page passes in.
 */
import { ArrowLeft } from 'lucide-react';
import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';

/** One card on a dark page, with the way back to signing in. */
export function RecoveryPage({ title, children }: { title: string; children: ReactNode }) {
  // Used for the back label only. The title is rendered as it comes, so callers must pass it
  // already translated.
  const translator = useTranslator();
  return (
    <main className="dark flex grow items-center justify-center bg-linear-to-b from-[#0c1f2c] to-[#1d4256] p-4 text-foreground">
      <div className="grid w-full max-w-md gap-5 rounded-2xl border border-white/10 bg-background p-6 shadow-lg sm:p-8">
        <Button asChild variant="ghost" className="-ml-3 justify-self-start">
          <Link to="/auth">
            <ArrowLeft />
            {translator('Global.back')}
          </Link>
        </Button>
        <h1 className="font-semibold text-2xl tracking-tight">{title}</h1>
        {children}
      </div>
    </main>
  );
}
