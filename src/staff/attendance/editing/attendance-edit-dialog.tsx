import { Plus } from 'lucide-react';
import { Fragment } from 'react';
import { useLanguage } from '../../../i18n/language-context';
import { useDateFormatter } from '../../../i18n/use-date-formatter';
import { Button } from '../../../ui/button';
import { Field } from '../../../ui/field';
import { FormDialog } from '../../../ui/form-dialog';
import { notify } from '../../../ui/notify';
import { Textarea } from '../../../ui/textarea';
import type { AttendanceDayUser } from '../attendance-report';
import { eventKey } from '../describe-mark';
import { EditedMarkBadge } from '../mark-badge';
import { MarkRow } from './mark-row';
import { MarkWarnings } from './mark-warnings';
import { MissingMarkBanner } from './missing-mark-banner';
import { type MarkEditor, useMarkEditor } from './use-mark-editor';

type AttendanceEditDialogProps = { date: Date; user: AttendanceDayUser; onClose: () => void };

/** Corrects the marks of one person's day, with a reason that stays with them. */
export function AttendanceEditDialog({ date, user, onClose }: AttendanceEditDialogProps) {
  const { translator } = useLanguage();
  const { formatLongDate } = useDateFormatter();
  const editor = useMarkEditor(date, user, () => {
    onClose();
    notify.success(translator('Logs.attendanceSaved'), {
      description: translator('Logs.attendanceSavedDesc'),
      duration: 5000,
    });
  });
  const { isSaving } = editor;
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator('Logs.editAttendanceTitle')}
      description={translator('Logs.editAttendanceDesc', {
        name: user.userName,
        date: formatLongDate(date),
      })}
      onSubmit={editor.save}
      footer={
        <>
          <Button type="button" variant="outline" disabled={isSaving} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={!editor.canSave}>
            {translator(isSaving ? 'Global.saving' : 'Global.save')}
          </Button>
        </>
      }
    >
      <div className="flex items-center justify-between gap-3">
        <h3 className="font-medium text-sm">{translator('Logs.attendanceMarks')}</h3>
        <Button type="button" variant="outline" size="sm" disabled={isSaving} onClick={editor.add}>
          <Plus />
          {translator('Logs.addMark')}
        </Button>
      </div>
      <MarkRows editor={editor} day={date} />
      <MarkWarnings checks={editor.checks} />
      <DeletedMarks editor={editor} />
      <Field id="edit-reason" label={`${translator('Logs.editReasonLabel')} *`}>
        <Textarea
          id="edit-reason"
          rows={2}
          placeholder={translator('Logs.editReasonPlaceholder')}
          disabled={isSaving}
          value={editor.reason}
          onChange={({ target }) => editor.setReason(target.value)}
        />
      </Field>
    </FormDialog>
  );
}

function MarkRows({ editor, day }: { editor: MarkEditor; day: Date }) {
  const { translator } = useLanguage();
  const { marks, checks, isSaving } = editor;
  if (marks.length === 0) {
    return <p className="text-muted-foreground text-sm">{translator('Logs.noMarksForDay')}</p>;
  }
  return (
    <ul className="grid gap-2">
      {marks.map((mark) => {
        const missing = checks.suggestions.find(({ anchor }) => anchor.id === mark.id);
        const banner = missing && (
          <MissingMarkBanner
            suggestion={missing}
            disabled={isSaving}
            onAccept={() => editor.accept(missing)}
          />
        );
        return (
          <Fragment key={mark.id}>
            {missing?.missingType === 'clock_in' && banner}
            <MarkRow editor={editor} mark={mark} day={day} />
            {missing?.missingType === 'clock_out' && banner}
          </Fragment>
        );
      })}
    </ul>
  );
}

function DeletedMarks({ editor: { deletedMarks } }: { editor: MarkEditor }) {
  const { translator } = useLanguage();
  const { formatDate } = useDateFormatter();
  if (deletedMarks.length === 0) return null;
  return (
    <div className="grid gap-2 text-sm">
      <h3 className="font-medium">{translator('Logs.deletedMarks')}</h3>
      {deletedMarks.map((mark) => (
        <p key={mark.id} className="flex flex-wrap items-center gap-2">
          <s className="text-muted-foreground">
            {translator(eventKey(mark.eventType))}{' '}
            {formatDate(mark.eventTime, 'dd/MM/yyyy hh:mm a')}
          </s>
          <EditedMarkBadge mark={mark} />
        </p>
      ))}
    </div>
  );
}
