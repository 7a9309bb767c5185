import { useMutation } from '@tanstack/react-query';
import { LockOpen } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { openRegisterWithFeedback } from '../../printing/printers/open-register';
import { Button } from '../../ui/button';
import { Spinner } from '../../ui/spinner';

export function OpenRegisterButton() {
  const translator = useTranslator();
  const { mutate, isPending } = useMutation({
    mutationFn: () => openRegisterWithFeedback(translator),
  });
  return (
    <Button variant="outline" disabled={isPending} onClick={() => mutate()}>
      {isPending ? <Spinner /> : <LockOpen />}
      {translator('Cash.openRegister')}
    </Button>
  );
}
