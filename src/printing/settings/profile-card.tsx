/*
 * Shows one printer profile as an editable card, put together from shared fields and from the
 * parts that its kind brings along. The card stores nothing: edits leave through onChange, and
 * removing and testing are left to the panel. The kind decides which of Picker, Fields and Drawer
 * appear, and the search supplies the devices for them. For kinds with a link, the header also
 * tells whether this very printer is among the devices found.
 */
import { Trash2 } from 'lucide-react';
import { useId } from 'react';
import { useTranslator } from '../../i18n/language-context';
import { Button } from '../../ui/button';
import { Field } from '../../ui/field';
import { Input } from '../../ui/input';
import { Spinner } from '../../ui/spinner';
import { Status } from '../../ui/status';
import { useTapShield } from '../../ui/tap-shield';
import {
  PRINTER_DUTIES,
  type PrinterBackend,
  type PrinterProfile,
} from '../printers/printer-profile';
import { DutiesField } from './duties-field';
import { PaperFields } from './paper-fields';
import type { PrinterPanelKind } from './printer-panels';
import type { DeviceSearchState } from './use-device-search';

type ProfileCardProps<Backend extends PrinterBackend> = {
  kind: PrinterPanelKind<Backend>;
  profile: PrinterProfile<Backend>;
  search: DeviceSearchState<Backend>;
  /**
   * True only on the card whose test is running; it blocks that card's button and shows the
   * spinner.
   */
  isTesting: boolean;
  canTest: boolean;
  onChange: (changes: Partial<PrinterProfile<Backend>>) => void;
  onRemove: () => void;
  onTest: () => void;
};

/** One printer of the restaurant. */
export function ProfileCard<Backend extends PrinterBackend>({
  kind,
  profile,
  search,
  isTesting,
  canTest,
  onChange,
  onRemove,
  onTest,
}: ProfileCardProps<Backend>) {
  const translator = useTranslator();
  const id = useId();
  // Cards come and go under the finger that adds or removes them.
  useTapShield(true);
  const { texts, namePlaceholder, Picker, Fields, Drawer, isComplete } = kind;
  const { devices } = search;
  const name = profile.name || translator('printer.settings.unnamedPrinter');
  // The shared fields are typed for a profile of any backend, which TypeScript can't match with
  // the generic one, hence the two casts.
  const common = profile as PrinterProfile;
  // The cast turns off the check on what is passed, so only fields that all backends share may go
  // through here; those of one backend belong to onChange.
  const changeCommon = onChange as (changes: Partial<PrinterProfile>) => void;

  // Duties outside PRINTER_DUTIES get no badge. The test button waits for three things: the kind
  // is switched on, no test of this printer is running, and isComplete, where the kind has one,
  // doesn't say false.
  return (
    <article aria-label={name} className="grid gap-4 rounded-md bg-muted/60 p-4">
      <header className="flex flex-wrap items-center gap-2">
        <h4 className="min-w-0 break-words font-semibold">{name}</h4>
        {profile.duties
          .filter((duty) => PRINTER_DUTIES.includes(duty))
          .map((duty) => (
            <Status key={duty}>{translator(`printer.duty.${duty}`)}</Status>
          ))}
        <LinkStatus kind={kind} profile={profile} search={search} />
        <Button
          type="button"
          variant="ghost"
          size="icon"
          className="ml-auto text-destructive"
          aria-label={`${translator('Global.delete')} ${name}`}
          onClick={onRemove}
        >
          <Trash2 />
        </Button>
      </header>
      <div className="grid @xl:grid-cols-2 gap-4">
        <Field
          id={`${id}-name`}
          label={translator(`printer.${texts}.profileName`)}
          note={'address' in profile ? profile.address : undefined}
        >
          <Input
            id={`${id}-name`}
            placeholder={
              typeof namePlaceholder === 'string'
                ? translator(namePlaceholder)
                : namePlaceholder.text
            }
            value={profile.name}
            onChange={({ target }) => changeCommon({ name: target.value })}
          />
        </Field>
        {Picker && <Picker profile={profile} devices={devices} onChange={onChange} />}
        <DutiesField profile={common} onChange={changeCommon} />
      </div>
      <PaperFields profile={common} onChange={changeCommon}>
        {Fields && <Fields profile={profile} devices={devices} onChange={onChange} />}
      </PaperFields>
      {Drawer && <Drawer profile={profile} devices={devices} onChange={onChange} />}
      <Button
        type="button"
        variant="outline"
        className="justify-self-start"
        disabled={!canTest || isTesting || isComplete?.(profile) === false}
        onClick={onTest}
      >
        {isTesting && <Spinner />}
        {translator(`printer.settings.${isTesting ? 'printing' : 'testPrint'}`)}
      </Button>
    </article>
  );
}

/** Whether a Bluetooth printer is within reach. */
function LinkStatus<Backend extends PrinterBackend>({
  kind,
  profile,
  search: { isAvailable, hasScanned, devices },
}: Pick<ProfileCardProps<Backend>, 'kind' | 'profile' | 'search'>) {
  const translator = useTranslator();
  const link = kind.search?.link;
  // Says nothing as long as the answer is unknown. Before the first scan an Android printer gets
  // no status, because its link has isKnownBeforeScan false, while an iOS printer gets one at
  // once. Kinds without a link never show any.
  if (!link || !isAvailable || !(hasScanned || link.isKnownBeforeScan)) return null;
  // With an empty device list this is false, so the printer shows as not connected.
  const isLinked = devices.some((device) => link.isSame(profile, device));
  // Only the two Bluetooth kinds have a link, so whatever isn't iOS is Android here. Another kind
  // with a link would need its own case, or it would show the Android texts.
  const namespace = kind.backend === 'bluetooth_ios' ? 'bluetoothIos' : 'bluetoothAndroid';
  return (
    <Status tone={isLinked ? 'success' : 'warning'}>
      {translator(`printer.${namespace}.${isLinked ? 'connected' : 'notConnected'}`)}
    </Status>
  );
}
