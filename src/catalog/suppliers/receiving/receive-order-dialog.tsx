import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { generateUuid } from '../../../platform/uuid';
import { useOrganizationContext } from '../../../session/organization-context';
import { notify } from '../../../ui/notify';
import { FullScreenModal } from '../../articles/full-screen-modal';
import { PendingProviderOrdersCard } from '../pending/pending-provider-orders-card';
import { providerOrdersService } from '../pending/provider-orders-service';
import type { CatalogKind } from './catalog-kind';
import type { OpenedDelivery } from './delivery-lines';
import { DeliveryLinesCard } from './delivery-lines-card';
import { ImportFileDropZone } from './import-file-drop-zone';
import { useInvoiceFile } from './use-invoice-file';

type ReceiveOrderDialogProps = { catalog: CatalogKind; onClose: () => void };

/** Takes a supplier's delivery into stock: by its file, or by the invoice that came by e-mail. */
export function ReceiveOrderDialog({ catalog, onClose }: ReceiveOrderDialogProps) {
  const translator = useTranslator();
  const [opened, setOpened] = useState<OpenedDelivery>();
  const { readFile, readXml, isReading } = useInvoiceFile((invoice, pendingId) =>
    setOpened({ writeId: generateUuid(), pendingId, ...invoice }),
  );
  const { open, openingId } = useOpenPendingOrder(readXml);
  return (
    <FullScreenModal title={translator('ProductsXML.processInvoice')} onClose={onClose}>
      {opened ? (
        <DeliveryLinesCard catalog={catalog} opened={opened} onClose={onClose} />
      ) : (
        <>
          <ImportFileDropZone onFile={readFile} isReading={isReading} />
          <PendingProviderOrdersCard catalog={catalog} openingId={openingId} onOpen={open} />
        </>
      )}
    </FullScreenModal>
  );
}

function useOpenPendingOrder(readXml: (xml: string, pendingId: string) => void) {
  const translator = useTranslator();
  const organizationId = useOrganizationContext().currentOrganization?.id ?? '';
  const [openingId, setOpeningId] = useState<string>();

  const open = async (id: string) => {
    setOpeningId(id);
    const xml = await providerOrdersService.getXml(id, organizationId).catch(() => null);
    setOpeningId(undefined);
    if (xml) readXml(xml, id);
    else {
      notify.error(translator('ProductsXML.errorLoadingOrder'), {
        description: translator('ProductsXML.errorLoadingOrderDesc'),
      });
    }
  };
  return { open, openingId };
}
