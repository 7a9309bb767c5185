import { Search } from 'lucide-react';
import { cn } from './cn';
import { Input } from './input';

type SearchFieldProps = {
  /** Also its name, for those who don't see it. */
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  className?: string;
};

/** What narrows down a list by typing. */
export const SearchField = ({ placeholder, value, onChange, className }: SearchFieldProps) => (
  <div className={cn('relative', className)}>
    <Search
      aria-hidden
      className="pointer-events-none absolute top-1/2 left-3 z-1 size-4 -translate-y-1/2 text-muted-foreground"
    />
    {/* Of a fixed size, or the browser would lay out the whole page for each letter. */}
    <div className="h-control contain-layout contain-size">
      <Input
        aria-label={placeholder}
        placeholder={placeholder}
        className="bg-card pl-9"
        clearable
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
    </div>
  </div>
);
