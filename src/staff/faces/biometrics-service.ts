/*
 * Stores and reads consents to the biometric terms and the registered faces of a person. A face
 * lives in two places: the outside face service holds the face itself, and a row in
 * biometric_faces holds its face_id. Enrolling writes to the service first and deleting removes
 * from it first, so a row is the means to find a face again. Queries are limited to one
 * organization and one person through facesOf.
 */
import { getBackendClient } from '../../data/tenant-service';
import { getUserAgent } from '../../platform/environment';
import { type Person, personColumn, personColumns } from '../person';
import { faceApi } from './face-api';
import { isFaceMissing } from './face-failures';

export interface BiometricFace {
  id: string;
  createdAt: Date;
}

/** What a person typed and ticked to accept the terms. */
export interface BiometricConsent {
  version: string;
  signature: string;
  checkboxChecked: boolean;
}

/**
 * The column that holds the person's id depends on the kind of person, hence the computed key. The
 * cast gives match a plain record of strings.
 */
const facesOf = (organizationId: string, person: Person) =>
  ({ organization_id: organizationId, [personColumn(person)]: person.id }) as Record<
    string,
    string
  >;

export const biometricsService = {
  async acceptTerms(
    organizationId: string,
    acceptedBy: string,
    person: Person,
    { version, signature, checkboxChecked }: BiometricConsent,
  ) {
    await getBackendClient()
      .from('biometric_terms_consents')
      .insert({
        organization_id: organizationId,
        ...personColumns(person),
        accepted_by: acceptedBy,
        terms_version: version,
        signature,
        checkbox_checked: checkboxChecked,
        user_agent: getUserAgent(),
      })
      .throwOnError();
  },

  /** The version of the terms that somebody accepted last; null if none. */
  async getLatestConsentVersion(organizationId: string, person: Person): Promise<string | null> {
    const { data } = await getBackendClient()
      .from('biometric_terms_consents')
      .select('terms_version')
      .match(facesOf(organizationId, person))
      .order('accepted_at', { ascending: false })
      .limit(1)
      .throwOnError();
    // Without a consent the list is empty, and the missing first row becomes null.
    return data[0]?.terms_version ?? null;
  },

  async listFaces(organizationId: string, person: Person): Promise<BiometricFace[]> {
    const { data } = await getBackendClient()
      .from('biometric_faces')
      .select('id, created_at')
      .match(facesOf(organizationId, person))
      .order('created_at', { ascending: false })
      .throwOnError();
    return data.map(({ id, created_at }) => ({ id, createdAt: new Date(created_at) }));
  },

  async enrollFace(organizationId: string, createdBy: string, person: Person, picture: Blob) {
    // Has to come first, because the row needs the face_id that the service returns. If this
    // fails, nothing has been stored yet.
    const face_id = await faceApi.enrollFace(picture, person);
    // No throwOnError here: the error is needed as a value, so that the new face can be removed
    // before it is thrown.
    const { error } = await getBackendClient()
      .from('biometric_faces')
      .insert({
        organization_id: organizationId,
        ...personColumns(person),
        face_id,
        created_by: createdBy,
        user_agent: getUserAgent(),
      });
    if (!error) return;
    // Nobody could find it again to delete it.
    await faceApi.deleteFace(face_id).catch(() => {
      console.error('Failed to remove orphaned AWS face after insert failure');
    });
    // The failed insert is what the caller learns of, even when the clean-up failed too; that
    // failure was caught and logged.
    throw error;
  },

  /** Leaves the face in the list until the service has destroyed it. */
  async deleteFace(organizationId: string, person: Person, id: string) {
    const faces = getBackendClient().from('biometric_faces');
    // The id alone would find the row; organization and person must match as well, so an id from
    // elsewhere finds nothing.
    const row = { ...facesOf(organizationId, person), id };
    // maybeSingle gives null when no row matches, instead of an error, which leaves the clearer
    // message to the next line.
    const { data: face } = await faces.select('face_id').match(row).maybeSingle().throwOnError();
    if (!face) throw new Error('Face record not found');
    try {
      await faceApi.deleteFace(face.face_id);
    } catch (error) {
      // Destroyed the last time, when only the row stayed behind.
      if (!isFaceMissing(error)) throw error;
    }
    // A delete that matches no rows is not an error to the backend. Selecting the ids of the
    // deleted rows makes that case visible to the check below.
    const { data: deleted } = await faces.delete().match(row).select('id').throwOnError();
    if (deleted.length === 0) throw new Error('The face record was not deleted');
  },

  async deleteFaces(organizationId: string, person: Person) {
    // Goes one by one and stops at the first failure. Faces deleted until then stay deleted, and a
    // second call lists just the remaining ones.
    for (const { id } of await biometricsService.listFaces(organizationId, person)) {
      await biometricsService.deleteFace(organizationId, person, id);
    }
  },
};
