import { useId, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { Alert, AlertDescription } from '../../ui/alert';
import { Button } from '../../ui/button';
import { Field } from '../../ui/field';
import { FormDialog } from '../../ui/form-dialog';
import { Spinner } from '../../ui/spinner';
import { Textarea } from '../../ui/textarea';
import { readEmails } from './forward-emails';

type ForwardInvoiceEmailDialogProps = {
  onClose: () => void;
  onSubmit: (emails: string[]) => void;
  isSubmitting: boolean;
};

export function ForwardInvoiceEmailDialog({
  onClose,
  onSubmit,
  isSubmitting,
}: ForwardInvoiceEmailDialogProps) {
  const translator = useTranslator();
  const id = useId();
  const [text, setText] = useState('');
  const [error, setError] = useState<TranslationKey>();

  const submit = () => {
    const read = readEmails(text);
    setError('error' in read ? read.error : undefined);
    if ('emails' in read) onSubmit(read.emails);
  };

  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator('Invoices.forwardTitle')}
      description={translator('Invoices.forwardDescription')}
      onSubmit={submit}
      footer={
        <>
          <Button type="button" variant="outline" disabled={isSubmitting} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={isSubmitting}>
            {isSubmitting && <Spinner />}
            {translator(isSubmitting ? 'Invoices.sendingEmail' : 'Invoices.forwardSubmit')}
          </Button>
        </>
      }
    >
      <Field
        id={id}
        label={translator('Invoices.forwardEmailsLabel')}
        note={translator('Invoices.forwardEmailsHint')}
      >
        <Textarea
          id={id}
          rows={3}
          autoCapitalize="none"
          placeholder={translator('Invoices.forwardEmailsPlaceholder')}
          disabled={isSubmitting}
          aria-describedby={`${id}-note`}
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
      </Field>
      {error && (
        <Alert variant="destructive">
          <AlertDescription>{translator(error)}</AlertDescription>
        </Alert>
      )}
    </FormDialog>
  );
}
