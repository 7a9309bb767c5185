/*
 * Builds the settings panel for one kind of printer from its description in kind. Two hooks carry
 * the state: the editor holds the configuration with its unsaved changes, the search holds the
 * devices found. Both are created once per panel and handed down, so the device list and all
 * printer cards work from the same results. Changes from the cards go to the editor by profile id,
 * and submitting the form saves them.
 */
import { Plus, TriangleAlert } from 'lucide-react';
import { useTranslator } from '../../i18n/language-context';
import { AccordionContent, AccordionItem, AccordionTrigger } from '../../ui/accordion';
import { Button } from '../../ui/button';
import { Spinner } from '../../ui/spinner';
import { StateMessage } from '../../ui/state-message';
import { SwitchRow } from '../../ui/switch-row';
import type { PrinterBackend } from '../printers/printer-profile';
import { DeviceList } from './device-list';
import type { PrinterPanelKind } from './printer-panels';
import { ProfileCard } from './profile-card';
import { useDeviceSearch } from './use-device-search';
import { usePrintersEditor } from './use-printers-editor';

/** One way to reach printers: whether it is on, what is near, and the restaurant's printers. */
export function PrinterPanel<Backend extends PrinterBackend>({
  kind,
}: {
  kind: PrinterPanelKind<Backend>;
}) {
  const translator = useTranslator();
  const editor = usePrintersEditor(kind);
  // Called even for a kind without a search, since hooks can't be conditional; the device list
  // below is what gets left out.
  const search = useDeviceSearch(kind);
  const { backend, icon: Icon, texts, warning } = kind;
  // Switching the kind off blocks using a found device and printing a test, but the printers stay
  // editable.
  const { enabled, printers } = editor.config;
  const { devices, isAvailable } = search;
  // Joins the kind's own part into the key: for usbWindows, "title" becomes
  // "printer.usbWindows.title".
  const text = (name: 'title' | 'description' | 'enable' | 'enableDescription' | 'profiles') =>
    translator(`printer.${texts}.${name}`);

  // A new printer starts from the default device, or else from the first one found: with A and B
  // found and B the default, it gets the fields of B. With no devices, add gets undefined. The
  // button is built once because it has two possible places: beside the heading when there are
  // printers, inside the empty message when there are none.
  const addButton = (
    <Button
      type="button"
      variant="outline"
      onClick={() => editor.add((devices.find((device) => device.isDefault) ?? devices[0])?.fields)}
    >
      <Plus />
      {translator(`printer.${texts}.addPrinter`)}
    </Button>
  );

  // Found devices can be put to use straight from the list only for kinds whose search has a link.
  // Buttons inside this form that aren't meant to save need type="button", as a plain button would
  // submit it.
  return (
    <AccordionItem value={backend} className="@container rounded-lg border bg-card px-4">
      <AccordionTrigger className="items-start gap-3 hover:no-underline">
        <Icon aria-hidden className="mt-0.5 size-5 shrink-0 text-muted-foreground" />
        <span className="grid min-w-0 flex-1 gap-1">
          <span className="font-semibold">{text('title')}</span>
          <span className="font-normal text-muted-foreground text-sm">{text('description')}</span>
        </span>
      </AccordionTrigger>
      <AccordionContent>
        <form
          className="grid gap-5 border-t pt-4"
          onSubmit={(event) => {
            // Keeps the browser from sending the form itself and loading the page anew.
            event.preventDefault();
            // Nothing waits for the save here; editor.isSaving blocks the button and shows the
            // spinner meanwhile.
            void editor.save();
          }}
        >
          {!isAvailable && (
            <p className="flex gap-2 rounded-md bg-warning/12 p-3 text-warning">
              <TriangleAlert aria-hidden className="size-5 shrink-0" />
              {translator(warning)}
            </p>
          )}
          <SwitchRow
            id={`${backend}-enabled`}
            label={text('enable')}
            note={text('enableDescription')}
            checked={enabled}
            onCheckedChange={editor.setEnabled}
          />
          {kind.search && (
            <DeviceList
              of={kind.search}
              search={search}
              onUse={kind.search.link && editor.add}
              canUse={enabled}
            />
          )}
          <section className="grid gap-3 border-t pt-5">
            <div className="flex flex-wrap items-center justify-between gap-2">
              <h3 className="font-semibold">{text('profiles')}</h3>
              {printers.length > 0 && addButton}
            </div>
            {printers.length === 0 && (
              <div className="rounded-md border border-dashed">
                <StateMessage title={translator(`printer.${texts}.noPrinters`)}>
                  {addButton}
                </StateMessage>
              </div>
            )}
            {printers.map((profile) => (
              <ProfileCard
                key={profile.id}
                kind={kind}
                profile={profile}
                search={search}
                isTesting={editor.testedId === profile.id}
                canTest={enabled}
                onChange={(changes) => editor.change(profile.id, changes)}
                onRemove={() => editor.remove(profile.id)}
                onTest={() => editor.test(profile.id)}
              />
            ))}
          </section>
          <Button
            type="submit"
            className="justify-self-end"
            disabled={!editor.hasChanges || editor.isSaving}
          >
            {editor.isSaving && <Spinner />}
            {translator('Global.save')}
          </Button>
        </form>
      </AccordionContent>
    </AccordionItem>
  );
}
