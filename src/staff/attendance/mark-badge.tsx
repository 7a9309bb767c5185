/*
 * Shows small labels for marks that were edited, deleted or made by PIN, each with an explanation
 * in a tooltip. The exported badges for marks decide whether there is anything to tell, return
 * null if not, and hand label, tone and summary to MarkBadge. MarkBadge owns the open state, so
 * hovering and pressing both work on one flag.
 */
import { type ComponentProps, useRef, useState } from 'react';
import { useLanguage } from '../../i18n/language-context';
import { Status } from '../../ui/status';
import { Tooltip, TooltipContent, TooltipProvider, TooltipTrigger } from '../../ui/tooltip';
import type { AttendanceMark } from './attendance-log';
import { describeDeletedMark, describeMarkEdit, getMarkKind } from './describe-mark';

const OPEN_AFTER_MS = 150;

type MarkBadgeProps = {
  label: string;
  summary: string;
  tone: ComponentProps<typeof Status>['tone'];
};

/** A word about a mark, which explains itself under the mouse and when it is pressed. */
export function MarkBadge({ label, summary, tone }: MarkBadgeProps) {
  const [isOpen, setIsOpen] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  return (
    <TooltipProvider delayDuration={OPEN_AFTER_MS}>
      <Tooltip open={isOpen} onOpenChange={setIsOpen}>
        <TooltipTrigger asChild>
          <button
            ref={button}
            type="button"
            aria-label={summary}
            className="touch-area relative inline-flex rounded-full"
            // A tooltip closes when its button is pressed; on a tablet that is the only way to open it.
            onPointerDown={(event) => event.preventDefault()}
            onClick={(event) => {
              event.preventDefault();
              // The press stays with the badge, so a click handler on a surrounding element does
              // not run as well.
              event.stopPropagation();
              setIsOpen(!isOpen);
            }}
          >
            <Status tone={tone}>{label}</Status>
          </button>
        </TooltipTrigger>
        <TooltipContent
          className="max-w-72 whitespace-pre-line"
          onPointerDownOutside={(event) => {
            // The button lies outside the tooltip's content, so pressing it would count as a press
            // outside and close the tooltip. The click that follows would then toggle it open
            // again, and a second press could not close it.
            if (button.current?.contains(event.target as Node)) event.preventDefault();
          }}
        >
          {summary}
        </TooltipContent>
      </Tooltip>
    </TooltipProvider>
  );
}

export function EditedMarkBadge({ mark }: { mark: AttendanceMark }) {
  const { translator, userLanguage } = useLanguage();
  // editedBy decides alone whether the badge appears; deletedAt only picks between the deleted and
  // the edited wording and tone.
  if (!mark.editedBy) return null;
  return (
    <MarkBadge
      tone={mark.deletedAt ? 'destructive' : 'info'}
      label={translator(mark.deletedAt ? 'Logs.deletedBadge' : 'Logs.editedBadge')}
      summary={describeMarkEdit(mark, translator, userLanguage)}
    />
  );
}

export function PinMarkBadge({ mark }: { mark: AttendanceMark }) {
  const { translator } = useLanguage();
  if (getMarkKind(mark) !== 'pin') return null;
  return (
    <MarkBadge
      tone="violet"
      label={translator('Logs.pinMarkBadge')}
      summary={translator('Logs.pinMarkTooltip')}
    />
  );
}

/**
 * One deleted mark has its own wording, while three pass "3" into the text for many. The summary
 * puts each mark on a line of its own, and the line breaks show because the tooltip keeps them
 * with whitespace-pre-line.
 */
export function DeletedMarksBadge({ marks }: { marks: AttendanceMark[] }) {
  const { translator, userLanguage } = useLanguage();
  if (marks.length === 0) return null;
  return (
    <MarkBadge
      tone="destructive"
      label={
        marks.length === 1
          ? translator('Logs.deletedOne')
          : translator('Logs.deletedMany', { count: String(marks.length) })
      }
      summary={marks.map((mark) => describeDeletedMark(mark, translator, userLanguage)).join('\n')}
    />
  );
}
