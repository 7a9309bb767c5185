/*
 * Lets an action stop halfway, ask something in a dialog and go on with the answer. Asking returns
 * a promise whose resolver is kept in state beside the question; the buttons of the dialog call
 * that resolver and clear the state. The component that uses the hook must render `question`, or
 * the promise stays open for good.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { TranslationKey } from '../../i18n/translate';
import { Button } from '../../ui/button';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { Input } from '../../ui/input';
import { notify } from '../../ui/notify';

/**
 * The entries with `exists` also show a field for the number of a document that was found. Using
 * `satisfies` keeps the exact keys, from which the Question type and the check for `exists` below
 * are derived.
 */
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
    exists: 'Invoices.documentUnclearExists',
  },
  'unclear credit note': {
    title: 'Invoices.documentUnclearTitle',
    description: 'Invoices.creditNoteUnclearDescription',
    confirm: 'Invoices.documentUnclearConfirm',
    exists: 'Invoices.creditNoteUnclearExists',
  },
} satisfies Record<string, Record<string, TranslationKey>>;

type Question = keyof typeof questions;
/** `exists` is the number of the document that somebody has found. */
type Answer = boolean | { exists: string };

/** Asks in the middle of an action; `question` is the dialog to show. */
export function useQuestion() {
  const translator = useTranslator();
  const [open, setOpen] = useState<{ question: Question; answer: (answer: Answer) => void }>();
  // A ref, because an action may outlive the render that started it: its old closure still reads
  // the present value here, which state would not give.
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const ask = (question: Question): Promise<Answer> => {
    // Whoever started the action has closed its dialog.
    if (!isShown.current) {
      // With no dialog left to answer, the description is shown as a long warning and the answer
      // is no, so that the waiting action ends instead of hanging.
      notify.warning(translator(questions[question].description), { duration: 20_000 });
      return Promise.resolve(false);
    }
    return new Promise((answer) => setOpen({ question, answer }));
  };
  // Resolves the promise first and then closes the dialog. A promise settles once, so a later call
  // for the same question can't change its answer.
  const answer = (given: Answer) => {
    open?.answer(given);
    setOpen(undefined);
  };

  // Undefined while nothing is asked, and then no dialog is rendered.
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
      >
        {'exists' in texts && (
          <FoundDocument
            label={translator(texts.exists)}
            // Its credit note annuls a sale also without a number.
            isNumberNeeded={open.question === 'unclear'}
            onFound={(number) => answer({ exists: number })}
          />
        )}
      </ConfirmDialog>
    ),
  };
}

type FoundDocumentProps = {
  label: string;
  /**
   * When false, the form can be sent empty, and onFound then gets the empty text.
   */
  isNumberNeeded: boolean;
  onFound: (number: string) => void;
};

function FoundDocument({ label, isNumberNeeded, onFound }: FoundDocumentProps) {
  const translator = useTranslator();
  const [number, setNumber] = useState('');
  const title = translator('Invoices.documentNumber');
  return (
    <form
      className="flex flex-wrap gap-2"
      onSubmit={(event) => {
        // Keeps the browser from loading the page anew.
        event.preventDefault();
        // The dialog may lie over a form of its own.
        event.stopPropagation();
        // Spaces around a pasted number are dropped; the button below tests the trimmed text too,
        // so spaces alone don't count as a number.
        onFound(number.trim());
      }}
    >
      <Input
        className="min-w-40 flex-1"
        aria-label={title}
        placeholder={title}
        value={number}
        onChange={(event) => setNumber(event.target.value)}
      />
      <Button type="submit" variant="outline" disabled={isNumberNeeded && !number.trim()}>
        {label}
      </Button>
    </form>
  );
}
