import { LockOpen } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { openRegisterWithFeedback } from '../../printing/printers/open-register';
import { Button } from '../../ui/button';
import { Spinner } from '../../ui/spinner';
import { useProcessingGuard } from '../../ui/use-processing-guard';

export function OpenRegisterButton() {
  const translator = useTranslator();
  const { isProcessing, handleAction } = useProcessingGuard();
  return (
    <Button
      variant="outline"
      disabled={isProcessing}
      onClick={() => handleAction(() => openRegisterWithFeedback(translator))}
    >
      {isProcessing ? <Spinner /> : <LockOpen />}
      {translator('Cash.openRegister')}
    </Button>
  );
}
