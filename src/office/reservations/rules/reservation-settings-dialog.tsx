/*
 * Lets a restaurant set its hours, closed days, guests per hour and picture, and shows its booking
 * link. All the fields, those of the closed days and the picture included, share one form state
 * and report through change. Submitting checks that state and passes it to the save hook along
 * with the form as it was on opening. Problems with hours or the picture appear after an attempt
 * to save and go away with the next edit, while a wrong limit is marked at once.
 */
import { useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import type { Organization } from '../../../session/organization';
import { Button } from '../../../ui/button';
import { Field } from '../../../ui/field';
import { FormDialog } from '../../../ui/form-dialog';
import { Input } from '../../../ui/input';
import { BookingLinkCard } from './booking-link-card';
import { ClosedDaysEditor } from './closed-days-editor';
import { findProblem, isLimitMissing, type RulesForm } from './read-reservation-rules';
import { RestaurantImageField } from './restaurant-image-field';
import { useSaveReservationRules } from './use-save-reservation-rules';

type ReservationSettingsDialogProps = { organization: Organization; onClose: () => void };

/**
 * Rules that aren't set become empty texts and lists, because the inputs are controlled and need a
 * value.
 */
const toForm = (organization: Organization): RulesForm => ({
  maxPax: String(organization.reservationMaxPaxPerHour ?? ''),
  opensAt: organization.reservationOpensAt ?? '',
  closesAt: organization.reservationClosesAt ?? '',
  closedWeekdays: organization.reservationClosedWeekdays ?? [],
  closedDates: organization.reservationClosedDates ?? [],
  newDate: '',
  image: null,
});

/** When guests may come, and how many. */
export function ReservationSettingsDialog({
  organization,
  onClose,
}: ReservationSettingsDialogProps) {
  const translator = useTranslator();
  // Kept without a setter: it stays as it was on opening, even if the organization is read again
  // meanwhile, so a save has a fixed state to compare with.
  const [opened] = useState(() => toForm(organization));
  // Starts as the same object as opened, which is why change builds a new one instead of writing
  // into it.
  const [form, setForm] = useState(opened);
  const [isChecked, setChecked] = useState(false);
  // The hook gets onClose, as submit doesn't close the dialog itself.
  const { save, isSaving } = useSaveReservationRules(organization, onClose);
  // False until a save is tried, so a form half filled in, with an opening time and no closing
  // time yet, shows no complaint.
  const problem = isChecked && findProblem(form);
  const change = (changes: Partial<RulesForm>) => {
    setForm({ ...form, ...changes });
    setChecked(false);
  };

  const submit = () => {
    // Stops without a message for a limit such as 0: the field already has its red border, which
    // doesn't wait for isChecked.
    if (isSaving || isLimitMissing(form)) return;
    setChecked(true);
    // Checked afresh because setChecked takes effect with the next render; problem still holds the
    // result of this one, often false.
    if (!findProblem(form)) save(form, opened);
  };
  return (
    <FormDialog
      open
      onOpenChange={onClose}
      title={translator('Reservations.capacityTitle')}
      description={translator('Reservations.capacityDescription')}
      columns={2}
      onSubmit={submit}
      footer={
        <>
          <Button type="button" variant="outline" disabled={isSaving} onClick={onClose}>
            {translator('Global.cancel')}
          </Button>
          <Button type="submit" disabled={isSaving}>
            {translator(isSaving ? 'Global.saving' : 'Global.save')}
          </Button>
        </>
      }
    >
      <div className="grid content-start gap-4">
        <BookingLinkCard slug={organization.slug} />
        <Field id="max-pax" label={translator('Reservations.maxPaxPerHour')}>
          <Input
            id="max-pax"
            type="number"
            integer
            min={1}
            className={isLimitMissing(form) ? 'border-destructive text-right' : 'text-right'}
            aria-invalid={isLimitMissing(form)}
            value={form.maxPax}
            onChange={({ target }) => change({ maxPax: target.value })}
          />
        </Field>
        <div className="grid grid-cols-2 gap-x-4 gap-y-2">
          <Field id="opens-at" label={translator('Reservations.opensAt')}>
            <Input
              id="opens-at"
              type="time"
              step={1800}
              value={form.opensAt}
              onChange={({ target }) => change({ opensAt: target.value })}
            />
          </Field>
          <Field id="closes-at" label={translator('Reservations.closesAt')}>
            <Input
              id="closes-at"
              type="time"
              step={1800}
              value={form.closesAt}
              onChange={({ target }) => change({ closesAt: target.value })}
            />
          </Field>
          <p className="col-span-2 text-muted-foreground text-xs">
            {translator('Reservations.hoursHint')}
          </p>
        </div>
        <RestaurantImageField
          storedPath={organization.reservationImagePath}
          image={form.image}
          disabled={isSaving}
          onChange={(image) => change({ image })}
        />
      </div>
      <div className="grid content-start gap-4">
        <ClosedDaysEditor {...form} onChange={change} />
        {problem && (
          <p role="alert" className="text-destructive text-sm">
            {translator(problem)}
          </p>
        )}
      </div>
    </FormDialog>
  );
}
