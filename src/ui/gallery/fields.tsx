/*
 * Shows the text and number fields in two ways: with their values held in component state, and
 * inside a form run by react-hook-form. In the first, the two number fields report through a
 * shared wrapper that stores the number and also adds it to a visible list, so one can read
 * exactly what the fields sent and in which order. The second leaves value and validation to the
 * form library.
 */
import { useState } from 'react';
import { useForm } from 'react-hook-form';
import { Button } from '../button';
import {
  Form,
  FormControl,
  FormDescription,
  FormField,
  FormItem,
  FormLabel,
  FormMessage,
} from '../form';
import { Input } from '../input';
import { Label } from '../label';
import { Textarea } from '../textarea';
import { Section } from './section';

export function FieldSection() {
  const [price, setPrice] = useState(1500);
  const [quantity, setQuantity] = useState(1);
  const [name, setName] = useState('Casado con pollo');
  const [reported, setReported] = useState<number[]>([]);
  // Takes a setter and returns the handler for one field. With setPrice, a reported 1800 becomes
  // the price and is also appended to the list; both number fields write to that same list.
  const heard = (set: (value: number) => void) => (value: number) => {
    set(value);
    // The updater form appends to the latest list, so two reports before the next render are both
    // kept. Repeated numbers stay in as well.
    setReported((all) => [...all, value]);
  };
  return (
    <Section title="Fields">
      <div className="grid gap-4 sm:grid-cols-2">
        <Label className="grid gap-2">
          Name
          <Input
            clearable
            value={name}
            placeholder="What the menu says"
            onChange={(event) => setName(event.target.value)}
          />
        </Label>
        <Label className="grid gap-2">
          Price
          <Input type="number" min={0} hideZero value={price} onValueChange={heard(setPrice)} />
        </Label>
        <Label className="grid gap-2">
          Quantity, 1 to 10
          <Input
            type="number"
            integer
            min={1}
            max={10}
            value={quantity}
            onValueChange={heard(setQuantity)}
          />
        </Label>
        <Label className="grid gap-2">
          Disabled
          <Input disabled defaultValue="Closed" />
        </Label>
      </div>
      <Label className="grid gap-2">
        Note for the kitchen
        <Textarea placeholder="Sin culantro" />
      </Label>
      <output aria-label="Reported numbers" className="text-muted-foreground text-xs">
        {reported.join(' ')}
      </output>
    </Section>
  );
}

export function FormSection() {
  // The empty string makes the email input controlled from its first render. It also fails the
  // required rule: submitting it untouched skips the submit callback and gives FormMessage the
  // rule's text.
  const form = useForm({ defaultValues: { email: '' } });
  return (
    <Section title="Form">
      <Form {...form}>
        <form className="grid gap-4" onSubmit={form.handleSubmit(() => {})}>
          <FormField
            control={form.control}
            name="email"
            rules={{ required: 'The invoice needs an address to go to.' }}
            render={({ field }) => (
              <FormItem>
                <FormLabel>Email</FormLabel>
                <FormControl>
                  <Input {...field} />
                </FormControl>
                <FormDescription>Where the invoice is sent.</FormDescription>
                <FormMessage />
              </FormItem>
            )}
          />
          <Button type="submit">Save customer</Button>
        </form>
      </Form>
    </Section>
  );
}
