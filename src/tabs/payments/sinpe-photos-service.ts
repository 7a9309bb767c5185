import { getBackendClient } from '../../data/tenant-service';

const LINK_VALID_S = 3_600;

const photos = () => getBackendClient().storage.from('sinpe-photos');

/** Photos that prove a SINPE transfer: only the organization sees them. */
export const sinpePhotosService = {
  /** Where it is stored. The tab's id names it: there is no sale yet while the guest pays. */
  async uploadSinpePhoto(photo: Blob, organizationId: string, tabId: string) {
    const path = `${organizationId}/${tabId}-${Date.now()}.jpg`;
    const { data, error } = await photos().upload(path, photo, {
      contentType: 'image/jpeg',
      upsert: false,
    });
    if (error) throw new Error(`Failed to upload photo: ${error.message}`, { cause: error });
    return data.path;
  },

  async getSinpePhotoUrl(path: string) {
    const { data, error } = await photos().createSignedUrl(path, LINK_VALID_S);
    if (error) throw new Error(`Failed to get signed URL: ${error.message}`, { cause: error });
    return data.signedUrl;
  },
};
