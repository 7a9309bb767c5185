import { type ReactNode, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { FormDialog } from '../../../ui/form-dialog';
import { Spinner } from '../../../ui/spinner';
import { CLIENT_FORM_DEFAULTS, type Client, type ClientFormValues, toFormValues } from '../client';
import { ClientPicker } from '../client-picker';
import { CustomerAddressFields } from './customer-address-fields';
import { CustomerIdentityFields } from './customer-identity-fields';
import { findFormProblem } from './form-problem';
import { FrequentCustomer } from './frequent-customer';
import { useTaxpayerAutofill } from './use-taxpayer-autofill';

type ClientFormDialogProps = {
  /** A customer to keep, or one to make an invoice out to. */
  purpose: 'client' | 'invoice';
  onClose: () => void;
  onSubmit: (values: ClientFormValues) => void;
  isSubmitting: boolean;
  defaultValues?: ClientFormValues;
  /** Offered for an invoice. */
  existingClients?: Client[];
  /** Whoever may not sees no discount, and leaves it as it is. */
  canSetDiscount?: boolean;
};

/** Begins anew each time it is shown. */
export function ClientFormDialog({
  purpose,
  onClose,
  onSubmit,
  isSubmitting,
  defaultValues = CLIENT_FORM_DEFAULTS,
  existingClients = [],
  canSetDiscount = false,
}: ClientFormDialogProps) {
  const translator = useTranslator();
  const isForClient = purpose === 'client';
  const [values, setValues] = useState(defaultValues);
  const [pickedId, setPickedId] = useState<string>();
  const [isFrequent, setIsFrequent] = useState((defaultValues.discount ?? 0) > 0);
  const change = (changes: Partial<ClientFormValues>) =>
    setValues((before) => ({ ...before, ...changes }));
  useTaxpayerAutofill(values.identification, change, isForClient ? defaultValues : undefined);

  const problem = findFormProblem(values, isForClient && isFrequent);
  const hintAbout = (subject: string) =>
    problem?.about === subject && (
      <p className="text-muted-foreground text-sm">{translator(problem.text)}</p>
    );
  const submit = () => {
    if (problem || isSubmitting) return;
    onSubmit({ ...values, discount: isForClient && isFrequent ? values.discount : 0 });
  };
  const submitButton = (label: string, busyLabel: string, className?: string) => (
    <Button
      type="button"
      className={className}
      disabled={isSubmitting || problem !== undefined}
      onClick={submit}
    >
      {isSubmitting && <Spinner />}
      {isSubmitting ? busyLabel : label}
    </Button>
  );

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      columns={2}
      title={translator(isForClient ? 'Clients.client' : 'Invoices.customerInfoTitle')}
      description={
        <>
          {translator(
            isForClient ? 'Clients.clientDescription' : 'Invoices.customerInfoDescription',
          )}
          <br />
          {translator('Products.requiredFields')}
        </>
      }
      footer={
        isForClient ? (
          submitButton(translator('Global.save'), translator('Global.saving'), 'w-full')
        ) : (
          <>
            <Button type="button" variant="outline" disabled={isSubmitting} onClick={onClose}>
              {translator('Global.cancel')}
            </Button>
            {submitButton(
              translator('Invoices.createInvoice'),
              translator('Invoices.creatingInvoice'),
            )}
          </>
        )
      }
    >
      {!isForClient && existingClients.length > 0 && (
        <div className="md:col-span-full">
          <ClientPicker
            clients={existingClients}
            value={pickedId}
            placeholder={translator('Invoices.invoiceSearchClientPlaceholder')}
            onPick={(client) => {
              setPickedId(client.id);
              setValues(toFormValues(client));
            }}
          />
        </div>
      )}
      <Column>
        <CustomerIdentityFields values={values} onChange={change} hasPhone={isForClient} />
        {hintAbout('identity')}
      </Column>
      <Column>
        <CustomerAddressFields
          address={values.address}
          onChange={(address) => change({ address })}
        />
        {hintAbout('address')}
      </Column>
      {isForClient && canSetDiscount && (
        <FrequentCustomer
          isFrequent={isFrequent}
          onFrequentChange={(isOn) => {
            setIsFrequent(isOn);
            change({ discount: isOn ? values.discount || 0 : undefined });
          }}
          discount={values.discount}
          onDiscountChange={(discount) => change({ discount })}
        />
      )}
      {hintAbout('discount')}
    </FormDialog>
  );
}

const Column = ({ children }: { children: ReactNode }) => (
  <div className="grid min-w-0 content-start gap-4">{children}</div>
);
