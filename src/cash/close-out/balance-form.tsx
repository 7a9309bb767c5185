import { type KeyboardEvent, type ReactNode, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { useTranslator } from '../../i18n/language-context';
import { ConfirmDialog } from '../../ui/confirm-dialog';
import { useTapShield } from '../../ui/tap-shield';
import { useProcessingGuard } from '../../ui/use-processing-guard';
import type { CashSummary } from '../summary/cash-summary';
import { useCountSettings } from '../use-count-settings';
import { DifferenceChip } from '../verdict';
import { CountingButtons, RecordButtons } from './close-out-buttons';
import { CloseOutForm } from './close-out-form';
import {
  type CountDifference,
  type CountedAmounts,
  type CountTexts,
  countsDollarsApart,
  emptyTexts,
  type RecordedAmounts,
  readCount,
} from './counted-amounts';
import { PaymentMethodsBreakdown } from './payment-methods-breakdown';
import { useCountTexts } from './use-count-texts';
import { VARIANT_TEXTS, type Variant } from './variant-texts';

type BalanceFormProps = {
  /** Of the day or the shift: what is typed is kept under it. */
  id: string;
  variant: Variant;
  subtitle: string;
  summary: CashSummary;
  /** Absent while nothing is recorded. */
  recorded?: RecordedAmounts;
  personName: string;
  canEdit: boolean;
  /** Given what the amounts were counted against. False when it was not recorded, and the reason shown. */
  onRecord: (amounts: CountedAmounts, expected: CashSummary) => Promise<boolean>;
  /** Names the button, when it does more than this form's own work. */
  submitLabel?: string;
  confirmNote?: string;
  /** Asked before anything is recorded, also when nothing differs. */
  caution?: { question: string; reason: string };
  onWithdrawalsClick: () => void;
  onReprint?: () => Promise<void>;
  /** Stands above the buttons while somebody counts. */
  children?: ReactNode;
};

/** Where the money of a day or of a shift is counted. The owner makes a new form for each record. */
export function BalanceForm(props: BalanceFormProps) {
  const { id, variant, recorded, onRecord, onReprint, children } = props;
  const { confirmNote, caution } = props;
  const translator = useTranslator();
  const settings = useCountSettings();
  const [isEditing, setIsEditing] = useState(!recorded);
  const [comparesCorrected, setComparesCorrected] = useState(false);
  const { corrected } = props.summary;
  const summary = isEditing && comparesCorrected && corrected ? corrected : props.summary;
  useTapShield(comparesCorrected);
  const texts = useCountTexts(id, isEditing, recorded);
  const [questioned, setQuestioned] = useState<{
    count: Parameters<typeof onRecord>;
    differences: CountDifference[];
  }>();
  const { isRecording, record } = useRecording(onRecord, () => setIsEditing(false));
  const { isProcessing, handleAction } = useProcessingGuard();
  const isBusy = isProcessing || isRecording;

  const isDollarsApart = countsDollarsApart(summary, recorded);
  const countOf = (typed: CountTexts) =>
    readCount({ texts: typed, summary, isDollarsApart, ...settings });
  const canSubmit = useStore(texts, (typed) => countOf(typed) !== null);

  const submit = async () => {
    const count = countOf(texts.getState());
    if (!count) return;
    if (count.differences.length === 0 && !caution) await record(count.amounts, summary);
    else setQuestioned({ count: [count.amounts, summary], differences: count.differences });
  };

  const edit = () => {
    setComparesCorrected(false);
    setIsEditing(true);
  };
  const cancel = () => (recorded ? setIsEditing(false) : texts.setState(emptyTexts));

  return (
    <form
      noValidate
      className="@container"
      onSubmit={(event) => event.preventDefault()}
      onKeyDown={goToNextField}
    >
      <div className="grid @4xl:grid-cols-[minmax(0,2fr)_minmax(18rem,1fr)] items-start gap-4">
        <PaymentMethodsBreakdown
          summary={summary}
          variant={variant}
          isDollarsApart={isDollarsApart}
          isExpectedShown={settings.isExpectedShown}
          onCompareCorrected={isEditing ? () => setComparesCorrected(true) : undefined}
          fieldOf={(name: keyof CountTexts) => ({
            name,
            texts,
            isReadOnly: !isEditing,
            isExpectedShown: settings.isExpectedShown,
          })}
          onWithdrawalsClick={props.onWithdrawalsClick}
        />
        <CloseOutForm
          variant={variant}
          subtitle={props.subtitle}
          summary={summary}
          personName={props.personName}
          texts={texts}
          isDollarsApart={isDollarsApart}
          isEditing={isEditing}
        >
          {isEditing && children && (
            <fieldset disabled={isBusy} className="min-w-0">
              {children}
            </fieldset>
          )}
          {isEditing ? (
            <CountingButtons
              submitLabel={props.submitLabel ?? translator(VARIANT_TEXTS[variant].submit)}
              canSubmit={canSubmit}
              isProcessing={isBusy}
              onSubmit={() => void handleAction(submit)}
              onCancel={recorded || variant === 'shift' ? cancel : undefined}
            />
          ) : (
            <RecordButtons
              isProcessing={isBusy}
              onEdit={props.canEdit ? edit : undefined}
              onReprint={onReprint && (() => void handleAction(onReprint))}
            />
          )}
        </CloseOutForm>
      </div>
      <ConfirmDialog
        open={questioned !== undefined}
        onOpenChange={() => setQuestioned(undefined)}
        title={caution?.question ?? translator('Cash.closeWithDifferencesTitle')}
        description={[
          caution?.reason ?? translator('Cash.closeWithDifferencesDesc'),
          confirmNote,
        ].join(' ')}
        cancelLabel={translator('Cash.reviewClosing')}
        confirmLabel={translator('Cash.continueAnyway')}
        isConfirmDisabled={isRecording}
        onConfirm={() => {
          setQuestioned(undefined);
          if (questioned) void record(...questioned.count);
        }}
      >
        {settings.isExpectedShown && (
          <ul className="grid gap-2 text-sm">
            {questioned?.differences.map((each) => (
              <li key={each.label + each.currency}>
                <DifferenceChip {...each} />
              </li>
            ))}
          </ul>
        )}
      </ConfirmDialog>
    </form>
  );
}

/** One record at a time, also when the second press comes before the screen is drawn anew. */
function useRecording(onRecord: BalanceFormProps['onRecord'], onRecorded: () => void) {
  const isRunning = useRef(false);
  const [isRecording, setIsRecording] = useState(false);
  const record = async (...count: Parameters<typeof onRecord>) => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsRecording(true);
    try {
      if (await onRecord(...count)) onRecorded();
    } finally {
      isRunning.current = false;
      setIsRecording(false);
    }
  };
  return { isRecording, record };
}

/** Enter counts on. It must not close a day of which only the first amount is typed. */
function goToNextField(event: KeyboardEvent<HTMLElement>) {
  const { target, currentTarget } = event;
  if (event.key !== 'Enter' || !(target instanceof HTMLInputElement)) return;
  event.preventDefault();
  const fields = [...currentTarget.querySelectorAll<HTMLElement>('input, textarea')];
  fields[fields.indexOf(target) + 1]?.focus();
}
