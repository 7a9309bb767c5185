import { ImageIcon } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useTranslator } from '../../../i18n/language-context';
import { Field } from '../../../ui/field';
import { Input } from '../../../ui/input';
import { IMAGE_TYPES } from './read-reservation-rules';
import { reservationImagesService } from './reservation-images-service';

type RestaurantImageFieldProps = {
  storedPath: string | null;
  image: File | null;
  disabled: boolean;
  onChange: (image: File | null) => void;
};

function useImageAddress(image: File | null) {
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    if (!image) return setAddress(undefined);
    const made = URL.createObjectURL(image);
    setAddress(made);
    return () => URL.revokeObjectURL(made);
  }, [image]);
  return address;
}

export function RestaurantImageField({
  storedPath,
  image,
  disabled,
  onChange,
}: RestaurantImageFieldProps) {
  const translator = useTranslator();
  const chosen = useImageAddress(image);
  const shown =
    chosen ?? (storedPath && reservationImagesService.getReservationImageUrl(storedPath));
  return (
    <Field
      id="restaurant-image"
      label={translator('Reservations.imageLabel')}
      note={translator('Reservations.imageHint')}
    >
      <div className="flex items-center gap-3">
        <span className="grid size-12 shrink-0 place-items-center overflow-hidden rounded-md border bg-muted text-muted-foreground">
          {shown ? (
            <img src={shown} alt="" className="size-full object-cover" />
          ) : (
            <ImageIcon aria-hidden className="size-5" />
          )}
        </span>
        <Input
          id="restaurant-image"
          type="file"
          className="min-w-0 file:mr-3 file:border-0 file:bg-transparent file:font-medium file:text-foreground"
          accept={Object.keys(IMAGE_TYPES).join(',')}
          disabled={disabled}
          onChange={({ target }) => onChange(target.files?.[0] ?? null)}
        />
      </div>
    </Field>
  );
}
