/*
 * Opens the invoicing site in a window of its own, after a confirmation. The hook hands out the
 * state for a menu entry together with the finished dialog, so whoever calls it must also render
 * the question. Asking opens the dialog, confirming fetches the tokens, and these are passed to
 * the window opened beforehand.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { errorMessage } from '../../platform/failures';
import { createInvoicingPortalToken } from '../../session/e-invoices/e-invoice-service';
import { openInvoicingPortal, openPortalWindow } from '../../session/e-invoices/invoicing-portal';
import { useOrganizationContext } from '../../session/organization-context';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { notify } from '../../ui/notify';
import { useProcessingGuard } from '../../ui/use-processing-guard';

/** The way to the site where the organization looks after its electronic documents. */
export function useInvoicingPortal() {
  const translator = useTranslator();
  const { currentOrganization: organization } = useOrganizationContext();
  const { isProcessing, handleAction } = useProcessingGuard({ delay: 0 });
  const [isAsking, setIsAsking] = useState(false);

  const open = async () => {
    // Before anything is awaited, or the browser takes it for a pop-up that nobody wanted.
    const portal = openPortalWindow();
    try {
      const { token, refreshToken } = await createInvoicingPortalToken();
      openInvoicingPortal(token, refreshToken, portal);
      // Reached on success alone: after a failure the dialog stays open, and the person can try
      // again or cancel.
      setIsAsking(false);
    } catch (error) {
      // The window was opened empty before the request, so a failure must take it away again;
      // there may be none to close.
      portal?.close();
      const reason = errorMessage(error) ?? '';
      console.error('Error opening Quivora:', reason);
      notify.error(translator('Settings.createElectronicDocumentError'), {
        description: translator('Settings.createElectronicDocumentErrorDescription') + reason,
      });
    }
  };

  return {
    isOffered: Boolean(organization?.digitalInvoicesEnabled && organization.haciendaApiKey),
    isOpening: isProcessing,
    ask: () => setIsAsking(true),
    question: (
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setIsAsking}
        title={translator('Settings.goToCreateElectronicDocument')}
        description={translator('Settings.createElectronicDocumentWarningDescription')}
        confirmLabel={translator('Sales.continue')}
        cancelLabel={translator('Global.cancel')}
        isConfirming={isProcessing}
        onConfirm={() => handleAction(open)}
      />
    ),
  };
}
