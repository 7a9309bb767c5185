import { Printer } from 'lucide-react';
import { useId } from 'react';
import { useStore } from 'zustand';
import { MoneyField } from '../../catalog/amounts/money-field';
import { readMoney } from '../../catalog/amounts/read-money';
import { useTranslator } from '../../i18n/language-context';
import { useCurrency } from '../../session/use-organization';
import { Button } from '../../ui/button';
import { cn } from '../../ui/cn';
import { Field } from '../../ui/field';
import { Panel } from '../../ui/panel';
import { Spinner } from '../../ui/spinner';
import { Textarea } from '../../ui/textarea';
import { Notice } from '../notice';
import { ShiftDeposits } from '../shifts/shift-deposits';
import type { BalanceFormProps } from './balance-form';
import { Deposit } from './deposit';
import type { CountStore } from './use-count-texts';
import { VARIANT_TEXTS } from './variant-texts';

type CloseOutFormProps = Omit<BalanceFormProps, 'onReprint'> & {
  texts: CountStore;
  isDollarsApart: boolean;
  isEditing: boolean;
  isProcessing: boolean;
  canSubmit: boolean;
  onSubmit: () => void;
  onEdit: () => void;
  onCancel: () => void;
  onReprint?: () => void;
};

/** What stays in the drawer and what leaves it, and the button that records all of it. */
export function CloseOutForm(props: CloseOutFormProps) {
  const { variant, subtitle, summary, texts, personName, isEditing, children } = props;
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
      className={cn(variant === 'day' && '@4xl:sticky @4xl:top-24')}
    >
      <div>
        <LeftInRegister label={translator(words.left)} texts={texts} isEditing={isEditing} />
        <p className="text-muted-foreground text-xs">{translator(words.leftHelp)}</p>
      </div>
      <Deposit
        texts={texts}
        isDollarsApart={props.isDollarsApart}
        topUpNotice={translator(words.topUp)}
      />
      <ShiftDeposits shifts={summary.countedShifts} />
      <div className="flex justify-between gap-4 text-sm">
        <span className="text-muted-foreground">{translator(words.person)}</span>
        <span className="min-w-0 break-words text-right">{personName}</span>
      </div>
      {isBelowOpening && <Notice>{translator('Cash.countedBelowOpening')}</Notice>}
      <Notes texts={texts} isEditing={isEditing} />
      {isEditing && children && (
        <fieldset disabled={props.isProcessing} className="min-w-0">
          {children}
        </fieldset>
      )}
      {isEditing ? <CountingButtons {...props} /> : <RecordButtons {...props} />}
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

function CountingButtons(props: CloseOutFormProps) {
  const { variant, recorded, submitLabel, canSubmit, isProcessing, onSubmit, onCancel } = props;
  const translator = useTranslator();
  return (
    <div className="grid gap-2">
      <Button size="lg" disabled={!canSubmit || isProcessing} onClick={onSubmit}>
        {isProcessing && <Spinner />}
        {submitLabel ?? translator(VARIANT_TEXTS[variant].submit)}
      </Button>
      {(recorded || variant === 'shift') && (
        <Button variant="outline" disabled={isProcessing} onClick={onCancel}>
          {translator('Global.cancel')}
        </Button>
      )}
    </div>
  );
}

function RecordButtons({ canEdit, isProcessing, onEdit, onReprint }: CloseOutFormProps) {
  const translator = useTranslator();
  if (!canEdit && !onReprint) return null;
  return (
    <div className="grid gap-2">
      {canEdit && (
        <Button variant="outline" onClick={onEdit}>
          {translator('Cash.editBalanceRecord')}
        </Button>
      )}
      {onReprint && (
        <Button variant="outline" disabled={isProcessing} onClick={onReprint}>
          {isProcessing ? <Spinner /> : <Printer />}
          {translator('Cash.reprintBalance')}
        </Button>
      )}
    </div>
  );
}
