import { getBackendClient } from '../../../data/tenant-service';
import { IMAGE_TYPES } from './read-reservation-rules';

const images = () => getBackendClient().storage.from('reservation-images');

/** The picture of the restaurant on its booking page: for everybody to see. */
export const reservationImagesService = {
  /** Where it is stored. The one before stays: a page that is open may still show it. */
  async uploadReservationImage(image: File, organizationId: string) {
    const path = `${organizationId}/logo-${Date.now()}.${IMAGE_TYPES[image.type]}`;
    const { data, error } = await images().upload(path, image, {
      contentType: image.type,
      upsert: false,
    });
    if (error) throw error;
    return data.path;
  },

  getReservationImageUrl: (path: string) => images().getPublicUrl(path).data.publicUrl,
};
