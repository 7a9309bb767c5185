/*
 * Gives a screen two mail actions for one document, each of which ends in a message of success or
 * failure. Both run through one processing guard, so isSending covers either of them.
 */
import { useTranslator } from '../../i18n/language-context';
import {
  forwardInvoiceEmail,
  resendInvoiceEmail,
} from '../../session/e-invoices/e-invoice-service';
import { notify } from '../../ui/notify';
import { useProcessingGuard } from '../../ui/use-processing-guard';

/** Sends the mail of a document to its customer again, or to others. */
export function useDocumentEmails(documentId: string) {
  const translator = useTranslator();
  const { isProcessing, handleAction } = useProcessingGuard({ delay: 0 });

  // A refusal arrives as a result with success false and is shown with its error; an exception is
  // not caught here.
  const resend = async () => {
    const result = await resendInvoiceEmail(documentId);
    if (result.success) {
      notify.success(translator('Invoices.emailResentSuccessfully'), {
        description: translator('Invoices.emailResentSuccessfullyDescription'),
      });
    } else notify.error(translator('Invoices.emailResendFailed'), { description: result.error });
  };

  const forward = async (emails: string[]) => {
    const result = await forwardInvoiceEmail(documentId, emails);
    if (result.success) {
      // The message names the addresses that the service reports back, not the ones that were
      // asked for.
      const sentTo = result.sent_to.join(', ');
      notify.success(translator('Invoices.emailForwardedSuccessfully'), {
        description: translator('Invoices.emailForwardedSuccessfullyDescription', {
          emails: sentTo,
        }),
      });
    } else notify.error(translator('Invoices.emailForwardFailed'), { description: result.error });
    // Tells the caller below whether onSent may run.
    return result.success;
  };

  return {
    isSending: isProcessing,
    resend: () => handleAction(resend),
    /** `onSent` is not called when it failed. */
    forward: (emails: string[], onSent: () => void) =>
      handleAction(async () => {
        // The message is already on screen when onSent runs, so a dialog can close itself here and
        // stay open with its addresses after a failure.
        if (await forward(emails)) onSent();
      }),
  };
}
