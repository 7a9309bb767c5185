/*
 * Puts together a whole office page from fixed data: a header with views, actions and a filter,
 * then figures, tables, settings and messages, with a form dialog beside the page. Three pieces of
 * state in OfficeSection tie it together: the chosen view, whether the form is open, and a line of
 * text that tells what happened last. Handlers all over the page write to that state, and the
 * controlled components receive it back as props.
 */
import { CloudOff, Download, PackageOpen, Plus } from 'lucide-react';
import { useState } from 'react';
import { Button } from '../button';
import { Figure } from '../figure';
import { FormDialog } from '../form-dialog';
import { Input } from '../input';
import { Label } from '../label';
import { LogCard } from '../log-card';
import { LogTable } from '../log-table';
import { MethodBadge } from '../method-badge';
import { OfficePage } from '../office-page';
import { Panel } from '../panel';
import { Progress } from '../progress';
import { RecordTable } from '../record-table';
import { SegmentedControl } from '../segmented-control';
import { SettingRow } from '../setting-row';
import { StateMessage } from '../state-message';
import { Status } from '../status';
import { Switch } from '../switch';
import { Row } from './section';

/**
 * Feeds both the record table and the log table, which take their row keys from id, so ids must
 * stay unique. Totals are strings that are already formatted and are shown as they stand. The
 * color belongs to the payment method and goes to its badge.
 */
const SALES = [
  {
    id: 1,
    time: '21:48',
    guest: 'Familia Rodríguez',
    method: 'CARD',
    color: '#3b82f6',
    total: '₡81,100.00',
  },
  { id: 2, time: '21:31', guest: 'Mesa 7', method: 'SINPE', color: '#f59e0b', total: '₡19,500.00' },
  {
    id: 3,
    time: '21:12',
    guest: 'Terraza 1',
    method: 'COLONES',
    color: '#10b981',
    total: '₡46,800.00',
  },
];

/**
 * The const assertion keeps the literal names, so each one can be passed as a tone and not merely
 * as a string. The same word is also the React key and the visible text, which means a name listed
 * twice would clash.
 */
const TONES = ['neutral', 'info', 'success', 'warning', 'destructive', 'violet'] as const;

/** An office page with everything that such pages are made of. */
export function OfficeSection() {
  // Changed from two places: the view switch, which ignores an empty value, and the "See more"
  // action of the tips figure, which selects "report" and so moves the switch without a click on
  // it. Both must use the values of the switch's items.
  const [view, setView] = useState('numbers');
  // The dialog is controlled. The "New provider" button sets this to true, the dialog itself
  // reports changes through onOpenChange, and a submit sets it to false.
  const [isFormOpen, setFormOpen] = useState(false);
  // One line shared by several handlers, where the latest overwrites the one before. A click on
  // the second sale writes "Opened Mesa 7", cancelling the import writes "Stopped", and submitting
  // the form writes "Saved". It starts empty, so the output shows nothing at first.
  const [saved, setSaved] = useState('');
  // Some samples rely on matching values. The log table has three rows for a page size of 2, so
  // they do not fit on one page. The switch carries the id "labels" and is described by
  // "labels-note", so an element with that second id has to exist for the note to be read out. In
  // the form, each name serves as both the input's id and the label's htmlFor, and that match
  // makes a click on the label focus its input.
  return (
    <div className="mt-4 rounded-lg border">
      <OfficePage
        title="Sales of the day"
        description="An office page and its parts"
        views={
          <SegmentedControl.Root
            aria-label="View"
            value={view}
            onValueChange={(next) => next && setView(next)}
          >
            <SegmentedControl.Item value="numbers">Numbers</SegmentedControl.Item>
            <SegmentedControl.Item value="report">Sales report</SegmentedControl.Item>
          </SegmentedControl.Root>
        }
        actions={
          <Button onClick={() => setFormOpen(true)}>
            <Plus /> New provider
          </Button>
        }
        filters={<Input aria-label="Search sales" placeholder="Search sales" className="md:w-64" />}
      >
        <div className="grid gap-2 md:grid-cols-2 md:gap-4 xl:grid-cols-4">
          <Figure label="Revenue" value="₡6,153,950.00" notes="For the chosen dates" />
          <Figure
            label="Tips"
            value="₡84,500.00"
            notes="For the chosen dates"
            action="See more"
            onClick={() => setView('report')}
          />
          <Figure label="Tax" value="₡1,126,650,417.48" notes="For the chosen dates" />
        </div>
        <Panel
          flush
          title="Sales"
          description="All sales of the chosen dates"
          actions={
            <Button size="sm" variant="outline">
              <Download /> Export
            </Button>
          }
        >
          <RecordTable
            rows={SALES}
            getRowKey={({ id }) => id}
            onRowClick={({ guest }) => setSaved(`Opened ${guest}`)}
            columns={[
              { id: 'time', header: 'Time', cell: ({ time }) => time },
              { id: 'guest', header: 'Guest', cell: ({ guest }) => guest },
              {
                id: 'method',
                header: 'Paid by',
                // The narrow layout builds the same badge by itself in renderNarrow, so a change
                // to how a method looks has to be made in both.
                cell: ({ method, color }) => <MethodBadge color={color}>{method}</MethodBadge>,
              },
              {
                id: 'total',
                header: 'Total',
                align: 'right',
                // Sets its own weight here, while in renderNarrow the total takes its weight from
                // the line around it.
                cell: ({ total }) => <b className="font-semibold">{total}</b>,
              },
            ]}
            renderNarrow={({ time, guest, method, color, total }) => (
              <div className="grid gap-1">
                <div className="flex justify-between gap-2 font-medium text-base">
                  <span className="truncate">{guest}</span>
                  {total}
                </div>
                <div className="flex justify-between text-muted-foreground">
                  {time}
                  <MethodBadge color={color}>{method}</MethodBadge>
                </div>
              </div>
            )}
          />
        </Panel>
        <LogCard
          title="Deleted lines"
          isLoading={false}
          isEmpty={false}
          loadingText="Loading"
          emptyText="Nothing was deleted"
          errorText="The log could not be read"
        >
          <LogTable
            rows={SALES}
            itemsPerPage={2}
            getRowKey={({ id }) => id}
            columns={[
              { id: 'guest', header: 'Guest', cell: ({ guest }) => guest },
              { id: 'time', header: 'Time', cell: ({ time }) => time },
              { id: 'total', header: 'Total', align: 'right', cell: ({ total }) => total },
            ]}
          />
        </LogCard>
        <div className="grid gap-4 md:grid-cols-2">
          <Panel title="Settings">
            <SettingRow
              id="labels"
              label="Show tax labels"
              note="The guest's price beside the product's."
            >
              <Switch id="labels" aria-describedby="labels-note" />
            </SettingRow>
            <Row>
              {TONES.map((tone) => (
                <Status key={tone} tone={tone}>
                  {tone}
                </Status>
              ))}
            </Row>
            <Progress
              label="Importing products"
              value={34}
              max={57}
              onCancel={() => setSaved('Stopped')}
            />
            <output className="text-muted-foreground text-sm">{saved}</output>
          </Panel>
          <Panel>
            <StateMessage
              icon={<PackageOpen />}
              title="No products yet"
              text="Begin with the first one."
            >
              <Button variant="outline">Add a product</Button>
            </StateMessage>
            <StateMessage
              icon={<CloudOff />}
              tone="destructive"
              title="The orders could not be read"
            >
              <Button variant="outline">Try again</Button>
            </StateMessage>
          </Panel>
        </div>
      </OfficePage>
      <FormDialog
        open={isFormOpen}
        onOpenChange={setFormOpen}
        title="New provider"
        description="Fields with * are needed"
        columns={2}
        onSubmit={() => {
          // The four inputs keep their own text and nothing here reads it: a submit leaves only
          // this word in the shared output line.
          setSaved('Saved');
          // Needed because the dialog's open state is held here. React applies both updates in one
          // render, so the text appears as the dialog closes.
          setFormOpen(false);
        }}
        footer={<Button type="submit">Save provider</Button>}
      >
        {['Name *', 'Telephone', 'E-mail', 'Address'].map((name) => (
          <div key={name} className="grid gap-2">
            <Label htmlFor={name}>{name}</Label>
            <Input id={name} />
          </div>
        ))}
      </FormDialog>
    </div>
  );
}
