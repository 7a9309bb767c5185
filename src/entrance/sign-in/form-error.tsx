import { CircleAlert } from 'lucide-react';
import { Alert, AlertDescription } from '../../ui/alert';

/** Why a form was not accepted; nothing while there is nothing to say. */
export function FormError({ children }: { children: string | null }) {
  if (!children) return null;
  return (
    <Alert variant="destructive" className="py-3 [&>svg]:top-3">
      <CircleAlert />
      <AlertDescription>{children}</AlertDescription>
    </Alert>
  );
}
