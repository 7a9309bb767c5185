import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { DialogClose } from '../../ui/dialog';
import { PriceLabel } from '../order-entry/price-label';
import type { SplitForm } from './use-split-form';

type SplitFooterProps = { form: SplitForm; canCreate: boolean };

export function SplitFooter({ form, canCreate }: SplitFooterProps) {
  const translator = useTranslator();
  return (
    <div className="flex shrink-0 flex-wrap items-center justify-end gap-3 border-t pt-4">
      <p className="mr-auto max-md:w-full">
        {translator('Tabs.splitTotal')}:{' '}
        <PriceLabel isOnBill className="font-semibold text-lg" price={form.total} />
      </p>
      <DialogClose asChild>
        <Button variant="outline" className="h-12 max-md:grow">
          {translator('Global.cancel')}
        </Button>
      </DialogClose>
      <Button className="h-12 max-md:grow" disabled={!canCreate} onClick={form.create}>
        {translator('Tabs.createSplitTab')}
      </Button>
    </div>
  );
}
