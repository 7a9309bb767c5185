import { type ReactNode, useId } from 'react';
import { useStore } from 'zustand';
import { MoneyField } from '../../catalog/amounts/money-field';
import { readMoney } from '../../catalog/amounts/read-money';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { cn } from '../../ui/cn';
import { Field } from '../../ui/field';
import { Panel } from '../../ui/panel';
import { Textarea } from '../../ui/textarea';
import { Notice } from '../notice';
import { ShiftDeposits } from '../shifts/shift-deposits';
import type { CashSummary } from '../summary/cash-summary';
import { Deposit } from './deposit';
import type { CountStore } from './use-count-texts';
import { VARIANT_TEXTS, type Variant } from './variant-texts';

type CloseOutFormProps = {
  variant: Variant;
  subtitle: string;
  summary: CashSummary;
  personName: string;
  texts: CountStore;
  isDollarsApart: boolean;
  isEditing: boolean;
  /** The buttons, and what is decided along with them. */
  children: ReactNode;
};

/** What stays in the drawer and what leaves it. */
export function CloseOutForm(props: CloseOutFormProps) {
  const { variant, subtitle, summary, personName, texts, isDollarsApart, isEditing } = props;
  const translator = useTranslator();
  const words = VARIANT_TEXTS[variant];
  const isBelowOpening = useStore(texts, ({ cash }) => {
    const counted = readMoney(cash);
    return variant === 'shift' && counted !== null && counted < summary.openingCash;
  });
  return (
    <Panel
      title={translator(words.title)}
      description={subtitle}
      // A shift stands in a frame that cuts off what would follow the page.
      className={cn(variant === 'day' && '@4xl:sticky @4xl:top-[calc(var(--page-head)+1rem)]')}
    >
      <div>
        <LeftInRegister label={translator(words.left)} texts={texts} isEditing={isEditing} />
        <p className="text-muted-foreground text-xs">{translator(words.leftHelp)}</p>
      </div>
      <Deposit
        texts={texts}
        isDollarsApart={isDollarsApart}
        topUpNotice={translator(words.topUp)}
      />
      <ShiftDeposits shifts={summary.countedShifts} />
      <div className="flex justify-between gap-4 text-sm">
        <span className="text-muted-foreground">{translator(words.person)}</span>
        <span className="min-w-0 break-words text-right">{personName}</span>
      </div>
      {isBelowOpening && <Notice>{translator('Cash.countedBelowOpening')}</Notice>}
      <Notes texts={texts} isEditing={isEditing} />
      {props.children}
    </Panel>
  );
}

type TypedProps = { texts: CountStore; isEditing: boolean };

function LeftInRegister({ label, texts, isEditing }: TypedProps & { label: string }) {
  const { formatAmount } = useCurrency();
  const text = useStore(texts, ({ left }) => left);
  if (isEditing) {
    return (
      <MoneyField label={label} text={text} onTextChange={(left) => texts.setState({ left })} />
    );
  }
  return (
    <div className="flex flex-wrap items-baseline justify-between gap-x-4">
      <span className="text-sm">{label}</span>
      <span className="ml-auto font-semibold text-lg tabular-nums">
        {formatAmount(readMoney(text) ?? 0)}
      </span>
    </div>
  );
}

function Notes({ texts, isEditing }: TypedProps) {
  const translator = useTranslator();
  const text = useStore(texts, ({ notes }) => notes);
  const id = useId();
  if (!isEditing) {
    return (
      <div className="grid gap-1 text-sm">
        <p className="font-medium">{translator('Cash.notesOptional')}</p>
        <p className="whitespace-pre-wrap break-words text-muted-foreground">
          {text.trim() || translator('Cash.noNotes')}
        </p>
      </div>
    );
  }
  return (
    <Field id={id} label={translator('Cash.notesOptional')}>
      <Textarea
        id={id}
        rows={3}
        placeholder={translator('Cash.anyNotesAboutTheBalance')}
        value={text}
        onChange={(event) => texts.setState({ notes: event.target.value })}
      />
    </Field>
  );
}
