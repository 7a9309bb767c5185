/*
 * Shows the link of the booking site with one button to copy it and another to open it in a new
 * tab. The address comes from buildBookingLink, and the outcome of copying is told in a
 * notification.
 */
import { Check, Copy, ExternalLink } from 'lucide-react';
import { useTranslator } from '../../../i18n/language-context';
import { Button } from '../../../ui/button';
import { Field } from '../../../ui/field';
import { Input } from '../../../ui/input';
import { notify } from '../../../ui/notify';
import { useCopy } from '../../../ui/use-copy';
import { buildBookingLink } from './booking-link';

/** The address that a restaurant gives its guests. */
export function BookingLinkCard({ slug }: { slug: string }) {
  const translator = useTranslator();
  const { isCopied, copy } = useCopy();

  const link = buildBookingLink(slug);
  // The link is empty when the slug is blank or no booking site is set; then the whole card is
  // left out.
  if (!link) return null;
  const copyLink = async () => {
    // Browsers can refuse access to the clipboard, so success is reported only after the copy has
    // gone through.
    try {
      await copy(link);
      notify.success(translator('Reservations.bookingLinkCopied'));
    } catch {
      notify.error(translator('Reservations.bookingLinkCopyError'));
    }
  };
  // The buttons show an icon alone, so each label serves as the tooltip and as the name for screen
  // readers.
  const copyLabel = translator('Reservations.copyBookingLink');
  const openLabel = translator('Reservations.openBookingLink');
  return (
    <Field
      id="booking-link"
      className="rounded-md bg-muted/60 p-3"
      label={translator('Reservations.bookingLink')}
      note={translator('Reservations.bookingLinkHint')}
    >
      <div className="flex gap-2">
        <Input id="booking-link" readOnly value={link} />
        <Button
          type="button"
          variant="outline"
          size="icon"
          className="shrink-0"
          aria-label={copyLabel}
          title={copyLabel}
          onClick={copyLink}
        >
          {isCopied ? <Check /> : <Copy />}
        </Button>
        <Button variant="outline" size="icon" className="shrink-0" asChild>
          <a
            href={link}
            target="_blank"
            rel="noopener noreferrer"
            aria-label={openLabel}
            title={openLabel}
          >
            <ExternalLink />
          </a>
        </Button>
      </div>
    </Field>
  );
}
