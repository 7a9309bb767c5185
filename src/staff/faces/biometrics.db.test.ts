/*
 * Enrolls, searches and deletes faces against a test database and a practice face service, and
 * checks that both sides agree afterwards. The project, the accounts and the signed-in session are
 * set up once and shared, so the tests depend on their order: some leave a face or a mood behind
 * that later ones must allow for. Failures are provoked by changing the service's mood, and the
 * listed rows are then compared with what the service itself still holds.
 */
import 'fake-indexeddb/auto';
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { localFetch } from '../../../backend/local-network';
import { openTestProject } from '../../../backend/testing/project';
import { signIn } from '../../session/sign-in';
import { openOrganization, startDevice } from '../../session/testing/device';
import { connectPractice } from '../../session/testing/practice';
import { deleteFormerMemberFaces } from '../members/former-member-faces';
import { membersService } from '../members-service';
import type { Person } from '../person';
import { biometricsService } from './biometrics-service';
import { faceApi } from './face-api';
import { getBiometricErrorKey } from './face-failures';

startDevice();
const project = await openTestProject('organization');
afterAll(project.close);
const soda = await openOrganization(project);
const ana = await soda.addAccount('ana@example.com', 'admin');
const luis: Person = { kind: 'member', id: await soda.addAccount('luis@example.com', 'cashier') };
connectPractice(project);
await signIn('ana@example.com', 'gallo pinto', soda.slug);

const picture = new Blob([new Uint8Array(20_000)], { type: 'image/jpeg' });
const enroll = () => biometricsService.enrollFace(soda.id, ana, luis, picture);
const faces = () => biometricsService.listFaces(soda.id, luis);
const search = () => faceApi.searchFace(picture, luis);
/**
 * Reads the service's own table, so a test can tell a deleted row from a face that is really gone.
 */
const facesAtService = () => project.sql('select id from practice.faces');

const setMood = (mood: string) =>
  localFetch(`${project.url}/practice/faces/mood`, {
    method: 'POST',
    headers: { authorization: `Bearer ${project.serviceKey}` },
    body: JSON.stringify({ mood }),
  });

/**
 * `mockImplementation` silences the output but keeps the recorded calls, which the log test reads.
 */
const logged = { error: vi.spyOn(console, 'error'), warn: vi.spyOn(console, 'warn') };
// The mood lives in the service and outlasts a test, so each one starts again from `work`.
beforeEach(async () => {
  logged.error.mockImplementation(() => {});
  logged.warn.mockImplementation(() => {});
  await setMood('work');
});

test('a face is known from its enrollment to its deletion', async () => {
  // With nobody enrolled the search rejects with 404; it does not answer `matched: false`.
  await expect(search()).rejects.toMatchObject({ status: 404 });
  await enroll();
  expect(await search()).toEqual({ matched: true, similarity: 99.2 });
  const [face] = await faces();
  await biometricsService.deleteFace(soda.id, luis, face?.id ?? '');
  expect(await faces()).toEqual([]);
  expect(await facesAtService()).toEqual([]);
});

test('a deletion that got halfway can be finished', async () => {
  await enroll();
  // Removes the face at the service only. The row is left over, as after a deletion that stopped
  // between the two, and `deleteFace` must still clear it.
  await project.sql('delete from practice.faces');
  const [face] = await faces();
  await biometricsService.deleteFace(soda.id, luis, face?.id ?? '');
  expect(await faces()).toEqual([]);
});

test('the face stays listed until the service has destroyed it', async () => {
  await enroll();
  await setMood('busy');
  const [face] = await faces();
  await expect(biometricsService.deleteFace(soda.id, luis, face?.id ?? '')).rejects.toThrow();
  // The row is what a later attempt needs in order to find the face again.
  expect(await faces()).toHaveLength(1);
});

test('no face stays at the service without its row', async () => {
  // The test before leaves a face behind, so the comparison is with this state and not with an
  // empty table.
  const before = await facesAtService();
  await signIn('luis@example.com', 'gallo pinto', soda.slug);
  // 42501 is PostgreSQL's code for insufficient privilege: the cashier's session may not write the
  // row.
  await expect(enroll()).rejects.toMatchObject({ code: '42501' });
  expect(await facesAtService()).toEqual(before);
  // The later tests need the admin's session again.
  await signIn('ana@example.com', 'gallo pinto', soda.slug);
});

test('neither the sign-in nor the picture reaches the log', async () => {
  // `busy` is an answer that refuses, `drop` is no answer at all, which is why the two give
  // different keys.
  for (const mood of ['busy', 'drop']) {
    await setMood(mood);
    const failure = await search().catch((error) => error);
    expect(getBiometricErrorKey(failure, 'verify')).toBe(
      mood === 'busy' ? 'Errors.serviceUnavailable' : 'Errors.connectionFailed',
    );
  }
  const texts = [...logged.error.mock.calls, ...logged.warn.mock.calls].flat();
  // Proves that something was logged; otherwise the checks below would pass on an empty list.
  expect(texts).toContain('mokara Backend Error:');
  // An object could carry the request along with it, so only plain text and numbers may pass.
  expect(texts.every((text) => ['string', 'number'].includes(typeof text))).toBe(true);
  // `eyJ` is how a JSON Web Token begins, being `{"` in Base64.
  expect(texts.join(' ')).not.toMatch(/Bearer|eyJ/);
});

test('whoever leaves has no access at once, and no face as soon as the service can delete it', async () => {
  // Clears what earlier tests left, so that the two enrollments below give exactly two faces.
  await biometricsService.deleteFaces(soda.id, luis);
  // What the service holds now is Ana's face alone, the state expected again at the end.
  const anasFace = await biometricsService
    .enrollFace(soda.id, ana, { kind: 'member', id: ana }, picture)
    .then(facesAtService);
  await enroll();
  await enroll();
  await setMood('busy');
  const members = await membersService.listOrganizationMembersSettings(soda.id);
  // Removal takes the id of the member's entry, not the user id, hence the lookup. It must succeed
  // although the service is busy.
  await membersService.removeMember(members.find(({ userId }) => userId === luis.id)?.id ?? '');
  expect((await signIn('luis@example.com', 'gallo pinto', soda.slug)).error).toBeTruthy();
  await signIn('ana@example.com', 'gallo pinto', soda.slug);

  // Returns whoever still has faces left to delete: Luis while the service refuses, nobody once it
  // works.
  expect(await deleteFormerMemberFaces(soda.id)).toMatchObject([{ userId: luis.id }]);
  expect(await faces()).toHaveLength(2);
  await setMood('work');
  expect(await deleteFormerMemberFaces(soda.id)).toEqual([]);
  expect([await faces(), await facesAtService()]).toEqual([[], anasFace]);
});
