import { Button, type ButtonProps } from '../../ui/button';
import { cn } from '../../ui/cn';

/** One of several choices; it shows whether it is taken. */
export const ChoiceButton = ({ className, ...props }: ButtonProps) => (
  <Button
    type="button"
    variant="outline"
    className={cn('h-auto min-h-11 whitespace-normal py-1.5', className)}
    {...props}
  />
);
