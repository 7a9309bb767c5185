/*
 * Shows what opens above the page: dialogs, a sheet, a menu, a popover, a tooltip and
 * notifications, with a PIN keypad beside them. Small components each keep the state of one
 * sample, so opening or typing in one does not render the others anew. Some overlays are opened by
 * their own trigger and need no state here; the day's confirmation and the supplier's details are
 * controlled by a flag that a separate button sets. Confirmed actions end in a notification or a
 * closed dialog, and no data is changed.
 */
import { useState } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../button';
import { ConfirmActionButton } from '../confirm-action-button';
import { ConfirmDialog } from '../confirm-dialog';
import { DataModal } from '../data-modal';
import { DatePicker } from '../date-picker';
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from '../dialog';
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuRadioGroup,
  DropdownMenuRadioItem,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '../dropdown-menu';
import { Input } from '../input';
import { Label } from '../label';
import { notify } from '../notify';
import { NumericKeypad } from '../numeric-keypad';
import { Popover, PopoverContent, PopoverTrigger } from '../popover';
import {
  Sheet,
  SheetContent,
  SheetDescription,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from '../sheet';
import { Tooltip, TooltipContent, TooltipTrigger } from '../tooltip';
import { Row, Section } from './section';

/**
 * Used in both the dialog and the sheet. Every use has its own amount, starting at 0, so a number
 * typed in one does not appear in the other. The bounds 0 and 50000 are handed to Input, which
 * reports numbers and not texts.
 */
function AmountField() {
  const [amount, setAmount] = useState(0);
  return (
    <Label className="grid gap-2">
      Amount
      <Input type="number" min={0} max={50000} value={amount} onValueChange={setAmount} />
    </Label>
  );
}

function PaymentDialog() {
  // Months count from zero, so this is 14 March 2025 in local time. A fixed day makes the picker
  // look the same whenever the page is loaded.
  const [day, setDay] = useState(new Date(2025, 2, 14));
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button variant="outline">Dialog</Button>
      </DialogTrigger>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>Withdraw cash</DialogTitle>
          <DialogDescription>It leaves the drawer, and the day&apos;s count.</DialogDescription>
        </DialogHeader>
        <AmountField />
        <DatePicker selectedDate={day} setSelectedDate={setDay} />
        <DialogFooter>
          <Button variant="outline">Cancel</Button>
          <Button>Save</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  );
}

/**
 * Two flags, because being open and being busy are separate: while the confirmation runs, the
 * dialog has to stay open and show that it is working.
 */
function CloseDayButton() {
  const [isOpen, setIsOpen] = useState(false);
  const [isConfirming, setIsConfirming] = useState(false);
  return (
    <>
      <Button variant="outline" onClick={() => setIsOpen(true)}>
        Confirmation
      </Button>
      <ConfirmDialog
        open={isOpen}
        onOpenChange={setIsOpen}
        title="Close the day?"
        description="Three tabs are still open."
        confirmLabel={isConfirming ? 'Closing…' : 'Close the day'}
        cancelLabel="Not yet"
        confirmVariant="destructive"
        isConfirming={isConfirming}
        onConfirm={() => {
          // Comes first, so the label turns to "Closing…" at once and the dialog learns that it is
          // busy. It then stays that way for 1500 milliseconds.
          setIsConfirming(true);
          setTimeout(() => {
            // Both flags are reset together, and React draws them in one render. Without this line
            // the next opening would still say "Closing…".
            setIsConfirming(false);
            setIsOpen(false);
          }, 1500);
        }}
      />
    </>
  );
}

/**
 * The setter itself is passed as onClose, so whatever value the modal calls it with becomes the
 * new open state. The fields cover different cases: filled values with actions, an account that
 * has actions but an empty value, and a note with neither a type nor actions.
 */
function SupplierButton() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button variant="outline" onClick={() => setIsOpen(true)}>
        Details
      </Button>
      <DataModal
        isOpen={isOpen}
        onClose={setIsOpen}
        title="Distribuidora La Florida"
        fields={[
          {
            fieldKey: 'phone',
            label: 'Phone',
            value: '(+506) 2222-3333',
            type: 'phone',
            hasActions: true,
          },
          {
            fieldKey: 'email',
            label: 'Email',
            value: 'ventas@example.com',
            type: 'email',
            hasActions: true,
          },
          {
            fieldKey: 'account',
            label: 'Account',
            value: '',
            type: 'bankAccount',
            hasActions: true,
          },
          { fieldKey: 'notes', label: 'Notes', value: 'Comes on Tuesdays.' },
        ]}
      />
    </>
  );
}

/**
 * The checkbox and the radio choice are held here and not in the menu's content, so they outlast
 * the closing of the menu.
 */
function MenuButton() {
  const [hasSound, setHasSound] = useState(true);
  // Must equal the value of one of the radio items, or none is marked. The values are separate
  // from the visible names: "terrace" is shown as "Terraza".
  const [room, setRoom] = useState('terrace');
  return (
    <DropdownMenu>
      <DropdownMenuTrigger asChild>
        <Button variant="outline">Menu</Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuLabel inset>Mesa 4</DropdownMenuLabel>
        <DropdownMenuItem inset>Rename</DropdownMenuItem>
        <DropdownMenuItem inset disabled>
          Split
        </DropdownMenuItem>
        <DropdownMenuCheckboxItem checked={hasSound} onCheckedChange={setHasSound}>
          Sound
        </DropdownMenuCheckboxItem>
        <DropdownMenuSeparator />
        <DropdownMenuRadioGroup value={room} onValueChange={setRoom}>
          <DropdownMenuRadioItem value="terrace">Terraza</DropdownMenuRadioItem>
          <DropdownMenuRadioItem value="hall">Salón</DropdownMenuRadioItem>
        </DropdownMenuRadioGroup>
        <DropdownMenuSeparator />
        <DropdownMenuSub>
          <DropdownMenuSubTrigger inset>Move to</DropdownMenuSubTrigger>
          <DropdownMenuSubContent>
            <DropdownMenuItem>Barra</DropdownMenuItem>
          </DropdownMenuSubContent>
        </DropdownMenuSub>
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

/**
 * Triggers with asChild hand their behaviour to the Button inside them instead of drawing a button
 * of their own; otherwise one button would be nested in another.
 */
export function OverlaySection() {
  const translator = useTranslator();
  // A text, because a number would drop leading zeroes: "0042" would become 42. Confirming shows
  // the PIN and leaves it in place, while cancelling empties it.
  const [pin, setPin] = useState('');
  return (
    <Section title="Overlays">
      <Row>
        <PaymentDialog />
        <CloseDayButton />
        <ConfirmActionButton
          title="Delete the room?"
          description="Its tables go with it."
          buttonLabel="Delete"
          actionButtonVariant="destructive"
          openModalButtonVariant="outline"
          size="icon"
          aria-label="Delete room"
          onConfirmAction={() => notify.success('The room is gone')}
        />
        <Sheet>
          <SheetTrigger asChild>
            <Button variant="outline">Sheet</Button>
          </SheetTrigger>
          <SheetContent>
            <SheetHeader>
              <SheetTitle>Order</SheetTitle>
              <SheetDescription>What table 4 asked for.</SheetDescription>
            </SheetHeader>
            <AmountField />
          </SheetContent>
        </Sheet>
        <SupplierButton />
        <MenuButton />
        <Popover>
          <PopoverTrigger asChild>
            <Button variant="outline">Popover</Button>
          </PopoverTrigger>
          <PopoverContent>Opened at 19:40 by Ana.</PopoverContent>
        </Popover>
        <Tooltip>
          <TooltipTrigger asChild>
            <Button variant="outline">Tooltip</Button>
          </TooltipTrigger>
          <TooltipContent>What a mouse finds out</TooltipContent>
        </Tooltip>
      </Row>
      <div className="w-full max-w-80 rounded-lg border">
        <NumericKeypad
          title="PIN"
          allowLeadingZeroes
          value={pin}
          onChange={setPin}
          onConfirm={() => notify.info(`PIN ${pin}`)}
          onCancel={() => setPin('')}
          translator={translator}
        />
      </div>
    </Section>
  );
}

/**
 * Each kind is also the name of the notify method that its button calls, so the list may hold only
 * names that notify has. The const assertion lets the compiler check this. "info" gives a button
 * "Notify info" that sends "A info" with a description.
 */
export const MessageSection = () => (
  <Section title="Messages">
    <Row>
      {(['success', 'error', 'info', 'warning'] as const).map((kind) => (
        <Button
          key={kind}
          variant="outline"
          onClick={() => notify[kind](`A ${kind}`, { description: 'And what it means.' })}
        >
          Notify {kind}
        </Button>
      ))}
    </Row>
  </Section>
);
