import { useMutation } from '@tanstack/react-query';
import { changedFields } from '../../../data/changed-fields';
import { useTranslator } from '../../../i18n/language-context';
import type { Organization } from '../../../session/organization';
import { notify } from '../../../ui/notify';
import { useSaveSetting } from '../../settings/use-save-setting';
import { type RulesForm, toOrganizationChanges } from './read-reservation-rules';
import { reservationImagesService } from './reservation-images-service';

/** Stores a new image first, and then the rules with where it is. */
export function useSaveReservationRules({ id }: Organization, onSaved: () => void) {
  const translator = useTranslator();
  const upload = useMutation({
    mutationFn: (image: File) => reservationImagesService.uploadReservationImage(image, id),
    onError: () => notify.error(translator('Reservations.imageUploadError')),
  });
  const organization = useSaveSetting('reservation settings');

  const write = (form: RulesForm, stored: RulesForm, image?: { reservationImagePath: string }) => {
    const changes = {
      ...changedFields(toOrganizationChanges(form), toOrganizationChanges(stored)),
      ...image,
    };
    if (Object.keys(changes).length === 0) return onSaved();
    organization.mutate(changes, { onSuccess: onSaved });
  };
  return {
    isSaving: upload.isPending || organization.isPending,
    save(form: RulesForm, stored: RulesForm) {
      if (!form.image) write(form, stored);
      else {
        upload.mutate(form.image, {
          onSuccess: (reservationImagePath) => write(form, stored, { reservationImagePath }),
        });
      }
    },
  };
}
