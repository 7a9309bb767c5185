/*
 * Builds the booking page as one string and makes no calls of its own. Without an outcome it shows
 * the bare form. With one it puts the result above the form, and after a refusal the sent values
 * return to their fields. The organization's name, the picture's path and the guest's input pass
 * through escapeHtml on their way into the markup.
 */
import { escapeHtml } from '../../http/html';

/** What a backend tells the booking site about an organization. */
export interface Availability {
  organization_name: string;
  timezone: string;
  opens_at: string | null;
  closes_at: string | null;
  reservation_image_path: string | null;
  closed_days: string[];
}

/**
 * The keys are the messages of the errors that the database raises while booking. One that is not
 * listed here gets the general sentence in describeOutcome.
 */
const refusals: Record<string, string> = {
  closed_day: 'Ese día no se aceptan reservaciones.',
  outside_hours: 'A esa hora no se aceptan reservaciones.',
  capacity_exceeded: 'Esa hora ya está llena.',
  starts_at_in_the_past: 'Esa hora ya pasó.',
  invalid_phone: 'El teléfono es demasiado largo.',
};

const describeOutcome = ({ refusal }: { refusal: string | null }) =>
  refusal
    ? `<p role="alert"><b>${refusals[refusal] ?? 'Revise los datos e intente de nuevo.'}</b></p>`
    : '<p role="status">¡Listo! Su mesa está reservada.</p>';

/**
 * After a success refusal is null, so the fields start afresh. A field that was sent empty also
 * falls back to its first value: a cleared pax shows 2 again.
 */
export function bookingPage(
  soda: Availability,
  projectUrl: string,
  outcome?: { refusal: string | null; sent: URLSearchParams },
) {
  /** Whoever is refused changes one thing and tries again. */
  const typed = (field: string, first = '') =>
    escapeHtml((outcome?.refusal && outcome.sent.get(field)) || first);
  const name = escapeHtml(soda.organization_name);
  const picture = soda.reservation_image_path
    ? `<img alt="" src="${projectUrl}/storage/v1/object/public/reservation-images/${escapeHtml(soda.reservation_image_path)}">`
    : '';
  // Shown only when both times are known; the cut turns 11:00:00 into 11:00.
  const hours =
    soda.opens_at && soda.closes_at
      ? `<p>De ${soda.opens_at.slice(0, 5)} a ${soda.closes_at.slice(0, 5)}.</p>`
      : '';
  const closed = soda.closed_days.length ? `<p>Cerrado: ${soda.closed_days.join(', ')}.</p>` : '';
  // The form lets one submit through and blocks the next, so a double click doesn't book twice.
  // The browser may bring the page back from its cache with isSent still set, which is why
  // pageshow clears it.
  return `<!doctype html><html lang="es"><meta name="viewport" content="width=device-width">
<title>Reservar en ${name}</title>
<style>body{font:16px system-ui;margin:2rem auto;max-width:24rem;padding:0 1rem}
label{display:grid;gap:.3rem;margin:1rem 0}input,button{font:inherit;padding:.6rem}b{color:#b00}
img{width:6rem;height:6rem;object-fit:cover;border-radius:.5rem}</style>
${picture}<h1>${name}</h1><p><b>Sitio de práctica</b></p>${hours}${closed}
${outcome ? describeOutcome(outcome) : ''}
<form method="post" onsubmit="return !this.isSent && (this.isSent = true)">
<label>Nombre<input name="name" required maxlength="255" value="${typed('name')}"></label>
<label>Personas<input name="pax" type="number" min="1" value="${typed('pax', '2')}" required></label>
<label>Fecha y hora<input name="start" type="datetime-local" value="${typed('start')}" required></label>
<label>Teléfono<input name="phone" type="tel" maxlength="50" value="${typed('phone')}"></label>
<label>Alergias<input name="allergies" maxlength="1000" value="${typed('allergies')}"></label>
<button>Reservar</button>
</form>
<script>addEventListener('pageshow', () => { document.forms[0].isSent = false })</script>`;
}
