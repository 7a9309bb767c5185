/*
 * Shows the controls for choosing one or more things, with disabled and loading states among them.
 * Only the product combobox gets its value from state in this section; checkboxes, switches,
 * select and tabs are left to keep their own.
 */
import { useState } from 'react';
import { Checkbox } from '../checkbox';
import { Combobox } from '../combobox';
import {
  Command,
  CommandEmpty,
  CommandGroup,
  CommandInput,
  CommandItem,
  CommandList,
} from '../command';
import { Label } from '../label';
import {
  Select,
  SelectContent,
  SelectGroup,
  SelectItem,
  SelectLabel,
  SelectSeparator,
  SelectTrigger,
  SelectValue,
} from '../select';
import { Switch } from '../switch';
import { Tabs, TabsButton, TabsContent, TabsList } from '../tabs';
import { Row, Section } from './section';

const KINDS = ['Bebidas', 'Cocina', 'Postres'];

/**
 * Enough options to show how the combobox copes with a long list, built once so that the array
 * stays the same between renders. The remainder spreads them over the kinds in turn: index 4 gives
 * 4 % 3 = 1, which is Cocina. Every fifth has a description, ₡1000 at index 0 and ₡1050 at index
 * 5; the others lack the key, as spreading `false` adds nothing.
 */
const PRODUCTS = Array.from({ length: 3000 }, (_, index) => ({
  value: `p${index}`,
  label: `Producto ${index}`,
  group: KINDS[index % KINDS.length],
  ...(index % 5 === 0 && { description: `₡${1000 + index * 10}` }),
}));

export function ChoiceSection() {
  // Must be the value of an option in `PRODUCTS`. This one is Producto 4, which has no
  // description, since 4 is not a multiple of five.
  const [product, setProduct] = useState('p4');
  // The ids that tie labels to checkboxes and switches are fixed, so they must be unique on the
  // page and the section can stand there only once.
  return (
    <Section title="Choices">
      <Row>
        <Checkbox id="tip" defaultChecked />
        <Label htmlFor="tip">10 % service</Label>
        <Checkbox id="off" disabled />
        <Label htmlFor="off">Disabled</Label>
        <Switch id="kitchen" defaultChecked />
        <Label htmlFor="kitchen">Kitchen</Label>
        <Switch id="bar" />
        <Label htmlFor="bar">Bar</Label>
      </Row>
      <Select defaultValue="card">
        <SelectTrigger aria-label="Payment">
          <SelectValue placeholder="Choose a payment" />
        </SelectTrigger>
        <SelectContent>
          <SelectGroup>
            <SelectLabel>At the table</SelectLabel>
            <SelectItem value="cash">Cash</SelectItem>
            <SelectItem value="card">Card</SelectItem>
          </SelectGroup>
          <SelectSeparator />
          <SelectItem value="transfer">Transfer</SelectItem>
          <SelectItem value="none" disabled>
            On the house
          </SelectItem>
        </SelectContent>
      </Select>
      <Combobox
        aria-label="Product"
        options={PRODUCTS}
        value={product}
        onValueChange={setProduct}
        placeholder="Choose a product"
        searchPlaceholder="Search products"
        emptyMessage="No product has that name"
      />
      <Combobox aria-label="Loading products" loading loadingMessage="Loading products…" />
      <Tabs defaultValue="open">
        <TabsList>
          <TabsButton value="open">Open</TabsButton>
          <TabsButton value="paid">Paid</TabsButton>
          <TabsButton value="lost" disabled>
            Lost
          </TabsButton>
        </TabsList>
        <TabsContent value="open">Three tabs are open.</TabsContent>
        <TabsContent value="paid">Twelve tabs were paid.</TabsContent>
      </Tabs>
      <Command className="h-auto border" label="Commands">
        <CommandInput placeholder="Search" />
        <CommandList>
          <CommandEmpty>Nothing found</CommandEmpty>
          <CommandGroup heading="Rooms">
            <CommandItem>Terraza</CommandItem>
            <CommandItem>Salón</CommandItem>
            <CommandItem disabled>Bodega</CommandItem>
          </CommandGroup>
        </CommandList>
      </Command>
    </Section>
  );
}
