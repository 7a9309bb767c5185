import { useEffect, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { notify } from '../../ui/notify';

const questions = {
  annul: {
    title: 'Sales.creditNoteConfirmTitle',
    description: 'Sales.creditNoteConfirmDescription',
    confirm: 'Sales.continue',
  },
  replace: {
    title: 'Sales.creditNoteAndInvoiceConfirmTitle',
    description: 'Sales.creditNoteAndInvoiceConfirmDescription',
    confirm: 'Sales.continue',
  },
  unclear: {
    title: 'Invoices.documentUnclearTitle',
    description: 'Invoices.documentUnclearDescription',
    confirm: 'Invoices.documentUnclearConfirm',
  },
} satisfies Record<string, Record<string, TranslationKey>>;

type Question = keyof typeof questions;

/** Asks in the middle of an action; `question` is the dialog to show. */
export function useQuestion() {
  const translator = useTranslator();
  const [open, setOpen] = useState<{ question: Question; answer: (isYes: boolean) => void }>();
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const ask = (question: Question) => {
    // Whoever started the action has closed its dialog.
    if (!isShown.current) {
      notify.warning(translator(questions[question].description), { duration: 20_000 });
      return Promise.resolve(false);
    }
    return new Promise<boolean>((answer) => setOpen({ question, answer }));
  };
  const answer = (isYes: boolean) => {
    open?.answer(isYes);
    setOpen(undefined);
  };

  const texts = open && questions[open.question];
  return {
    ask,
    question: texts && (
      <ConfirmDialog
        open
        onOpenChange={() => answer(false)}
        title={translator(texts.title)}
        description={translator(texts.description)}
        confirmLabel={translator(texts.confirm)}
        cancelLabel={translator('Global.cancel')}
        onConfirm={() => answer(true)}
      />
    ),
  };
}
