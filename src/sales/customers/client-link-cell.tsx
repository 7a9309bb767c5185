import { cn } from '../../ui/cn';

type ClientLinkCellProps = {
  value: string | null;
  href: string | null;
  linkLabel: string;
  numeric?: boolean;
};

/** A telephone or an address that opens the program for it. */
export function ClientLinkCell({ value, href, linkLabel, numeric }: ClientLinkCellProps) {
  const text = value?.trim();
  const look = cn('truncate text-muted-foreground', numeric && 'tabular-nums');
  if (!text || !href) return <span className={look}>{text || '—'}</span>;
  return (
    <a
      href={href}
      aria-label={linkLabel}
      className={cn(look, '-my-2 py-2 underline-offset-4 hover:text-foreground hover:underline')}
      {...(href.startsWith('http') && { target: '_blank', rel: 'noopener noreferrer' })}
    >
      {text}
    </a>
  );
}
