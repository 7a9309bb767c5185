/*
 * Ties the parts of a form field together for react-hook-form, so that label, control, help and
 * error find one another by id. `FormField` provides the name and `FormItem` a generated id;
 * `useFormField` reads both, adds the state of the field and serves the parts below. These parts
 * therefore belong inside a `FormItem` within a `FormField`, all under `Form`.
 */
import type * as LabelPrimitive from 'radix-ui/label';
import { Slot } from 'radix-ui/slot';
import { type ComponentProps, createContext, use, useId } from 'react';
import {
  Controller,
  type ControllerProps,
  type FieldPath,
  type FieldValues,
  FormProvider,
  useFormContext,
  useFormState,
} from 'react-hook-form';
import { cn } from './cn';
import { Label } from './label';
import { styled } from './styled';

export const Form = FormProvider;

/**
 * Null tells that no `FormField` stands around, which `useFormField` turns into an error.
 */
const FieldName = createContext<string | null>(null);
const ItemId = createContext('');

/**
 * The type parameters let `name` be only a path that exists in the values of the form.
 */
export function FormField<
  Values extends FieldValues = FieldValues,
  Name extends FieldPath<Values> = FieldPath<Values>,
>(props: ControllerProps<Values, Name>) {
  return (
    <FieldName value={props.name}>
      <Controller {...props} />
    </FieldName>
  );
}

/** The state of the field around it, and the ids that tie its parts together. */
export function useFormField() {
  const name = use(FieldName);
  const id = use(ItemId);
  const { getFieldState } = useFormContext() ?? {};
  // `getFieldState` needs a form state that is subscribed to, or it would return old errors. The
  // name limits the subscription to this field.
  const formState = useFormState({ name: name ?? undefined });
  if (name === null) throw new Error('useFormField should be used within <FormField>');
  return {
    id,
    name,
    formItemId: `${id}-form-item`,
    formDescriptionId: `${id}-form-item-description`,
    formMessageId: `${id}-form-item-message`,
    ...getFieldState(name, formState),
  };
}

export function FormItem({ className, ...props }: ComponentProps<'div'>) {
  const id = useId();
  return (
    <ItemId value={id}>
      <div className={cn('grid gap-2', className)} {...props} />
    </ItemId>
  );
}

export function FormLabel({ className, ...props }: ComponentProps<typeof LabelPrimitive.Root>) {
  const { error, formItemId } = useFormField();
  return (
    <Label className={cn(error && 'text-destructive', className)} htmlFor={formItemId} {...props} />
  );
}

export function FormControl(props: ComponentProps<typeof Slot>) {
  const { error, formItemId, formDescriptionId, formMessageId } = useFormField();
  // Slot renders no element of its own but puts these attributes on its single child, which must
  // pass them on to the real input. The message is referred to only while there is an error.
  return (
    <Slot
      id={formItemId}
      aria-describedby={error ? `${formDescriptionId} ${formMessageId}` : formDescriptionId}
      aria-invalid={Boolean(error)}
      {...props}
    />
  );
}

const HelpText = styled('p', 'text-muted-foreground text-sm');

export function FormDescription(props: ComponentProps<'p'>) {
  const { formDescriptionId } = useFormField();
  return <HelpText id={formDescriptionId} {...props} />;
}

export function FormMessage({ className, children, ...props }: ComponentProps<'p'>) {
  const { error, formMessageId } = useFormField();
  // An error takes the place of the children. One without a message renders nothing at all, not
  // even the children.
  const message = error ? String(error.message ?? '') : children;
  if (!message) return null;
  return (
    <p
      id={formMessageId}
      className={cn('font-medium text-destructive text-sm', className)}
      {...props}
    >
      {message}
    </p>
  );
}
