/*
 * Builds the labelled inputs of the entrance forms. The password variant is the plain field with a
 * button laid over its right edge, passed in as children, and the only state kept here is whether
 * the password is readable; the text belongs to the caller.
 */
import { Eye, EyeOff } from 'lucide-react';
import { type ComponentProps, type ReactNode, useId, useState } from 'react';
import { Input } from '../../ui/input';
import { Label } from '../../ui/label';

/**
 * Callers get the text itself instead of a change event, which is why both props are taken out and
 * declared anew.
 */
export type TextFieldProps = Omit<ComponentProps<typeof Input>, 'value' | 'onChange'> & {
  label: ReactNode;
  hint?: ReactNode;
  value: string;
  onChange: (text: string) => void;
};

/** A labelled line of a form that people fill in before they are at work. */
export function TextField({ label, hint, onChange, children, ...props }: TextFieldProps) {
  // One generated id ties the label to the input, and with a suffix the hint to its description.
  const id = useId();
  return (
    <div className="grid gap-2">
      <Label htmlFor={id}>{label}</Label>
      <div className="relative">
        <Input
          id={id}
          required
          aria-describedby={hint ? `${id}-hint` : undefined}
          onChange={({ target }) => onChange(target.value)}
          {...props}
        />
        {children}
      </div>
      {hint && (
        <p id={`${id}-hint`} className="text-muted-foreground text-xs">
          {hint}
        </p>
      )}
    </div>
  );
}

/** With an eye that shows what was typed. */
export function PasswordField(props: TextFieldProps) {
  const [isShown, setIsShown] = useState(false);
  const Icon = isShown ? EyeOff : Eye;
  // Type and class come after the spread and so win over the caller's. The button is left out of
  // the Tab order, so Tab goes from the password straight on to what follows.
  return (
    <TextField {...props} type={isShown ? 'text' : 'password'} className="pr-11">
      <button
        type="button"
        tabIndex={-1}
        aria-label={isShown ? 'Hide password' : 'Show password'}
        onClick={() => setIsShown(!isShown)}
        className="touch-area absolute inset-y-0 right-0 grid w-10 place-items-center text-muted-foreground hover:text-foreground"
      >
        <Icon className="size-4" />
      </button>
    </TextField>
  );
}
