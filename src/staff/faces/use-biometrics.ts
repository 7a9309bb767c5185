/*
 * Connects the biometrics service to the screens as hooks for one person. Reads go through
 * `useOrganizationQuery` and changes through `useStaffChange`; both supply the organization id
 * when the work runs. Each change also names the cached entries it concerns.
 */
import { queryOptions } from '@tanstack/react-query';
import { queryKeys } from '../../data/query-keys';
import { useAuthStore } from '../../session/auth-store';
import { useOrganizationQuery } from '../../session/use-organization-query';
import type { Person } from '../person';
import { useStaffChange } from '../use-staff-change';
import { type BiometricConsent, biometricsService } from './biometrics-service';

/** The lists and the operator switch show whose face is known. */
const LISTS = [queryKeys.organizationMembersAll, queryKeys.simpleUsersRoot];

/**
 * Used for reading and for accepting, so both mean the same entry. The kind `simple` is spelled
 * `simpleUser` in this key.
 */
const consentKey = (organizationId: string, { kind, id }: Person) =>
  queryKeys.biometricTermsConsentVersion(
    organizationId,
    kind === 'member' ? 'member' : 'simpleUser',
    id,
  );

/** Whoever is signed in answers for it, also while a PIN user operates the device. */
function signedInMember() {
  // Reads the store at the moment of the change, not at render, and throws before the service is
  // called when nobody is signed in.
  const user = useAuthStore.getState().user;
  if (!user) throw new Error('Not authenticated');
  return user.id;
}

export const useConsentVersion = (person: Person) =>
  useOrganizationQuery((organizationId) =>
    queryOptions({
      queryKey: consentKey(organizationId, person),
      queryFn: () => biometricsService.getLatestConsentVersion(organizationId, person),
    }),
  );

export const useAcceptTerms = (person: Person) =>
  useStaffChange(
    (consent: BiometricConsent, organizationId) =>
      biometricsService.acceptTerms(organizationId, signedInMember(), person, consent),
    [...LISTS, (organizationId) => consentKey(organizationId, person)],
    'Error accepting biometric terms:',
  );

export const useFaces = (person: Person) =>
  useOrganizationQuery((organizationId) =>
    queryOptions({
      queryKey: queryKeys.biometricFaces(organizationId, person.id),
      queryFn: () => biometricsService.listFaces(organizationId, person),
    }),
  );

/**
 * Some entries are functions because the organization id is not known yet when the hook is called.
 */
const facesAndLists = (person: Person) => [
  ...LISTS,
  (organizationId: string) => queryKeys.biometricFaces(organizationId, person.id),
];

export const useEnrollFace = (person: Person) =>
  useStaffChange(
    (picture: Blob, organizationId) =>
      biometricsService.enrollFace(organizationId, signedInMember(), person, picture),
    facesAndLists(person),
    'Failed to enroll face:',
  );

/**
 * Takes the id of the listed row, and unlike enrollment needs no signed-in member's id.
 */
export const useDeleteFace = (person: Person) =>
  useStaffChange(
    (faceRowId: string, organizationId) =>
      biometricsService.deleteFace(organizationId, person, faceRowId),
    facesAndLists(person),
    'Failed to delete face:',
  );
