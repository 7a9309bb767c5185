/*
 * Lists labelled values in a dialog, in the order of the fields given, in one column or, from
 * medium width on, in two. It keeps no state: the caller says whether it is open and which fields
 * it has. A field that asks for actions gets the buttons of DataFieldActions beside its value.
 */
import type { ReactNode } from 'react';
import { useTranslator } from '../i18n/language-context';
import { cn } from './cn';
import { DataFieldActions, type DataFieldType } from './data-field-actions';
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from './dialog';

export type DataField = {
  label: ReactNode;
  /**
   * Shown through String, with null and undefined as empty text. A 0 is shown as "0", but gets no
   * actions, as those need a truthy value.
   */
  value: unknown;
  /**
   * Serves as the React key, so it must be unique among the fields of one dialog.
   */
  fieldKey: string;
  type?: DataFieldType;
  /**
   * Has an effect only together with type, which decides the buttons.
   */
  hasActions?: boolean;
};

const SPACING = { tight: '', normal: 'mt-1', loose: 'mt-2' };

type DataModalProps = {
  isOpen: boolean;
  /**
   * Handed to the dialog as its onOpenChange, so it receives the new open state, false when the
   * dialog is dismissed.
   */
  onClose: (open: boolean) => void;
  title?: ReactNode;
  icon?: ReactNode;
  fields: DataField[];
  /** A width class. */
  maxWidth?: string;
  /** A height class. */
  maxHeight?: string;
  layout?: 'list' | 'grid';
  fieldSpacing?: keyof typeof SPACING;
};

/** The details of one record, to read. */
export function DataModal({
  isOpen,
  onClose,
  title,
  icon,
  fields,
  maxWidth = 'max-w-xl',
  maxHeight = 'max-h-[80vh]',
  layout = 'list',
  fieldSpacing = 'normal',
}: DataModalProps) {
  const translator = useTranslator();
  return (
    <Dialog open={isOpen} onOpenChange={onClose}>
      <DialogContent className={cn(maxWidth, maxHeight)}>
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2 leading-6 [&_svg]:shrink-0">
            {icon}
            {title}
          </DialogTitle>
          <DialogDescription className="sr-only">{translator('Global.view')}</DialogDescription>
        </DialogHeader>
        <dl className={layout === 'grid' ? 'grid gap-6 md:grid-cols-2' : 'grid gap-4'}>
          {fields.map(({ label, value, fieldKey, type, hasActions }, index) => (
            <div key={fieldKey} className="min-w-0">
              <dt className="font-medium text-sm">{label}</dt>
              <dd className={cn('flex items-center gap-2', SPACING[fieldSpacing])}>
                <span className="min-w-0 flex-1 whitespace-pre-wrap break-words text-muted-foreground text-sm">
                  {String(value ?? '')}
                </span>
                {hasActions && type && value ? (
                  <div className="-mt-6">
                    <DataFieldActions value={value} type={type} translator={translator} />
                  </div>
                ) : null}
              </dd>
              {index < fields.length - 1 && <div aria-hidden className="mt-4 border-t" />}
            </div>
          ))}
        </dl>
      </DialogContent>
    </Dialog>
  );
}
