import { CreditCard, Trash2 } from 'lucide-react';
import { useTranslator } from '../../../i18n/language-context';
import type { PaymentMethod } from '../../../tabs/payments/payment-method';
import { PaymentMethodIcon } from '../../../tabs/payments/payment-method-icon';
import { PaymentMethodHasSales } from '../../../tabs/payments/payment-methods-service';
import { usePaymentMethods } from '../../../tabs/payments/use-payment-methods';
import { Button } from '../../../ui/button';
import { cn } from '../../../ui/cn';
import { ConfirmActionButton } from '../../../ui/confirm-action-button';
import { notify } from '../../../ui/notify';
import { PageLoading } from '../../../ui/page-loading';
import { Panel } from '../../../ui/panel';
import { ReadFailure } from '../../../ui/read-failure';
import { StateMessage } from '../../../ui/state-message';
import { Status } from '../../../ui/status';
import { SAME_PRESS_MS, useProcessingGuard } from '../../../ui/use-processing-guard';
import { AddPaymentMethod } from './add-payment-method';

export function PaymentMethodsSection() {
  const translator = useTranslator();
  return (
    <Panel description={translator('Settings.paymentMethodsDesc')} actions={<AddPaymentMethod />}>
      <PaymentMethodList />
    </Panel>
  );
}

function PaymentMethodList() {
  const translator = useTranslator();
  const { paymentMethods, isLoading, error, refetch } = usePaymentMethods();
  if (isLoading) return <PageLoading />;
  if (error && paymentMethods.length === 0) return <ReadFailure onRetry={refetch} />;
  if (paymentMethods.length === 0) {
    return (
      <StateMessage
        icon={<CreditCard />}
        title={translator('Settings.noPaymentMethods')}
        text={translator('Settings.noPaymentMethodsDesc')}
      />
    );
  }
  return (
    <ul className="grid @2xl:grid-cols-3 @md:grid-cols-2 gap-3">
      {paymentMethods.map((method) => (
        <PaymentMethodCard key={method.id} method={method} />
      ))}
    </ul>
  );
}

function PaymentMethodCard({ method }: { method: PaymentMethod }) {
  const translator = useTranslator();
  const { updatePaymentMethod, deletePaymentMethod, isUpdating } = usePaymentMethods();
  // Its other meaning takes the place of the button: a double tap would undo itself.
  const { handleAction } = useProcessingGuard({ delay: SAME_PRESS_MS });
  const { id, name, isActive } = method;

  const tellFailure = () => notify.error(translator('Errors.unexpectedError'));
  const remove = () =>
    deletePaymentMethod(id, {
      onError: (error) => {
        if (error instanceof PaymentMethodHasSales) {
          notify.error(translator('Settings.paymentMethodHasSales', { name }));
        } else tellFailure();
      },
    });
  return (
    <li className={cn('grid content-between gap-3 rounded-md border p-3', !isActive && 'bg-muted')}>
      <div className="flex items-center gap-3">
        <span className="grid size-10 shrink-0 place-items-center rounded-full bg-primary/12 text-primary">
          <PaymentMethodIcon {...method} className="size-5" />
        </span>
        <div className="min-w-0">
          <p className="break-words font-medium">{name}</p>
          <Status tone={isActive ? 'success' : 'neutral'}>
            {translator(isActive ? 'Global.active' : 'Global.inactive')}
          </Status>
        </div>
      </div>
      <div className="flex gap-2">
        <Button
          variant="outline"
          className="grow"
          disabled={isUpdating}
          onClick={() =>
            handleAction(() =>
              updatePaymentMethod({ ...method, isActive: !isActive }, { onError: tellFailure }),
            )
          }
        >
          {translator(isActive ? 'Global.deactivate' : 'Global.activate')}
        </Button>
        <ConfirmActionButton
          size="icon"
          triggerClassName="text-destructive"
          iconButton={<Trash2 />}
          aria-label={`${translator('Global.delete')} ${name}`}
          title={translator('Settings.confirmDeletePaymentMethodTitle')}
          description={translator('Products.confirmDeleteDescription', { name })}
          actionButtonVariant="destructive"
          buttonLabel={translator('Global.delete')}
          onConfirmAction={remove}
        />
      </div>
    </li>
  );
}
