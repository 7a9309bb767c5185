import { Minus, Plus } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';
import { useTranslator } from '../../i18n/language-context';
import type { Tab } from '../../tabs/tab';
import { DialogDescription, DialogHeader, DialogTitle } from '../../ui/dialog';
import { Input } from '../../ui/input';
import { onEnter } from '../../ui/on-enter';
import { shieldTap } from '../../ui/tap-shield';
import { PriceLabel } from '../order-entry/price-label';
import { LONGEST_TAB_NAME, nameStamp } from '../workspace/tab-names';
import { flash } from './flash';
import { SplitFooter } from './split-footer';
import { LineDiscount } from './split-item-row';
import { type SplitLine, useSplitForm } from './use-split-form';

/** On wider screens: a tap on a line moves one unit across, and another takes it back. */
export function SplitColumns({ tab }: { tab: Tab }) {
  const translator = useTranslator();
  const quickName = translator('Tabs.quickSplitTab', { tabName: tab.customerName });
  const form = useSplitForm(tab, `${quickName} - ${nameStamp()}`);

  return (
    <>
      <DialogHeader>
        <DialogTitle>{translator('Tabs.splitTab')}</DialogTitle>
        <DialogDescription>{translator('Tabs.selectItemsToMove')}</DialogDescription>
      </DialogHeader>
      <div className="grid min-h-0 grow grid-cols-[5fr_6fr] gap-4">
        <Column
          title={
            <h3 className="flex h-control shrink-0 items-center font-medium leading-tight">
              <span className="line-clamp-2">
                {translator('Tabs.currentTab')} - {tab.customerName}
              </span>
            </h3>
          }
        >
          {form.lines
            .filter(({ staying }) => staying > 0)
            .map((line) => (
              <ColumnRow
                key={line.item.id}
                line={line}
                units={line.staying}
                unitsAtFirst={line.item.quantity}
                price={line.item.unitPrice}
                icon={<Plus className="text-primary" />}
                onPress={() => form.setMoving(line.item.id, line.moving + 1)}
              />
            ))}
        </Column>
        <Column
          title={
            <Input
              id="customerName"
              maxLength={LONGEST_TAB_NAME}
              clearable
              autoComplete="off"
              aria-label={translator('Tabs.newCustomerName')}
              placeholder={translator('Global.enterCustomerName')}
              value={form.name}
              onChange={(event) => form.setName(event.target.value)}
              onKeyDown={onEnter(() => form.canCreate && form.create())}
            />
          }
        >
          {form.chosen.map((line) => (
            <ColumnRow
              key={line.item.id}
              line={line}
              units={line.moving}
              unitsAtFirst={0}
              price={line.item.unitPrice * line.moving}
              icon={<Minus />}
              onPress={() => form.setMoving(line.item.id, line.moving - 1)}
            />
          ))}
        </Column>
      </div>
      <SplitFooter form={form} canCreate={form.canCreate} />
    </>
  );
}

const Column = ({ title, children }: { title: ReactNode; children: ReactNode }) => (
  <section className="flex min-h-0 min-w-0 flex-col gap-2">
    {title}
    <ul className="min-h-0 grow overflow-y-auto overscroll-contain rounded-lg border bg-background p-1.5">
      {children}
    </ul>
  </section>
);

type ColumnRowProps = {
  line: SplitLine;
  units: number;
  /** Before anything was moved. */
  unitsAtFirst: number;
  /** Net. */
  price: number;
  icon: ReactNode;
  onPress: () => void;
};

function ColumnRow({ line, units, unitsAtFirst, price, icon, onPress }: ColumnRowProps) {
  const { item } = line;
  const row = useRef<HTMLButtonElement>(null);
  const shownUnits = useRef(unitsAtFirst);
  useEffect(() => {
    if (shownUnits.current !== units) flash(row.current);
    shownUnits.current = units;
  }, [units]);
  return (
    <li>
      <button
        ref={row}
        type="button"
        onClick={() => {
          // The line goes, and the next one would follow it at the second tap of a double tap.
          if (units === 1) shieldTap();
          onPress();
        }}
        className="flex min-h-14 w-full items-center gap-3 rounded-md px-3 py-1.5 text-left hover:bg-accent active:bg-accent [&_svg]:size-5 [&_svg]:shrink-0"
      >
        <span className="w-8 shrink-0 font-semibold">x{units}</span>
        <span className="min-w-0 grow">
          <span className="line-clamp-2 leading-tight">{item.product.name}</span>
          <span className="block text-muted-foreground text-sm">
            <PriceLabel isBrief isOnBill price={price} />
            <LineDiscount item={item} />
          </span>
        </span>
        {icon}
      </button>
    </li>
  );
}
