import { afterAll, expect, test } from 'vitest';
import { openSoda } from './testing/soda';

const soda = await openSoda();
afterAll(soda.close);

const yesterday = new Date(Date.now() - 86_400_000).toISOString();
const earlier = new Date(Date.now() - 2 * 86_400_000).toISOString();
const mark = {
  organization_id: soda.organizationId,
  user_id: soda.cashier.id,
  event_type: 'clock_in' as const,
};
const marksOf = (who: typeof soda.admin) => soda.as(who).from('attendance_logs');

test('a mark taken on a device has the time at which it was taken', async () => {
  const { data } = await marksOf(soda.cashier)
    .insert({
      ...mark,
      verification_method: 'pin',
      confidence_score: 99,
      event_time: yesterday,
      created_at: yesterday,
    })
    .select()
    .single()
    .throwOnError();
  expect(Date.parse(data.event_time)).toBeGreaterThan(Date.now() - 60_000);
  expect(data.created_at).toBe(data.event_time);
  expect(data.confidence_score).toBeNull();
});

test('an edited mark keeps its first time, a deleted one stays as it was', async () => {
  const { data: made } = await marksOf(soda.cashier)
    .insert({ ...mark, confidence_score: 91 })
    .select()
    .single()
    .throwOnError();
  const change = async (values: { event_time?: string; deleted_at?: string; edit_note?: string }) =>
    marksOf(soda.admin).update(values).eq('id', made.id).select().single();

  await change({ event_time: yesterday });
  const edited = await change({ event_time: earlier });
  expect(edited.data).toMatchObject({
    original_event_time: made.event_time,
    edited_by: soda.admin.id,
  });

  const deleted = await change({ deleted_at: earlier, event_time: yesterday, edit_note: 'Doble' });
  expect(deleted.data).toMatchObject({ event_time: edited.data?.event_time, edit_note: 'Doble' });
  expect(Date.parse(deleted.data?.deleted_at ?? '')).toBeGreaterThan(Date.now() - 60_000);
  expect((await change({ edit_note: 'No' })).error?.message).toBe(
    'Deleted attendance logs cannot be modified',
  );
});

test.each([
  ['a cashier enters no time by hand', 'cashier', { edited_by: soda.cashier.id }, '42501'],
  ['an admin does', 'admin', { edited_by: soda.admin.id, confidence_score: 5 }, undefined],
  ['but not in another name', 'admin', { edited_by: soda.cashier.id }, '42501'],
  ['a face needs its score', 'cashier', {}, '23514'],
] as const)('%s', async (_, who, columns, code) => {
  const { error } = await marksOf(soda[who]).insert({ ...mark, event_time: yesterday, ...columns });
  expect(error?.code).toBe(code);
});

test('an admin who deleted a mark can leave', async () => {
  const leaving = await soda.addMember('admin');
  const note = { edit_note: 'Doble', deleted_at: yesterday };
  await marksOf(leaving).update(note).is('deleted_at', null).throwOnError();
  await soda.sql('delete from auth.users where id = $1', [leaving.id]);
  expect(
    await soda.sql('select id from attendance_logs where edited_by = $1', [leaving.id]),
  ).toEqual([]);
});

test('staff lists know whose face is enrolled, whoever removed it', async () => {
  const flag = async () =>
    soda.sql(
      'select has_biometrics_enrolled as is_known from organization_memberships where user_id = $1',
      [soda.cashier.id],
    );
  const faces = soda.as(soda.admin).from('biometric_faces');
  const face = {
    organization_id: soda.organizationId,
    user_id: soda.cashier.id,
    created_by: soda.admin.id,
  };
  await faces
    .insert([
      { ...face, face_id: 'a' },
      { ...face, face_id: 'b' },
    ])
    .throwOnError();
  await faces.delete().eq('face_id', 'a').throwOnError();
  expect(await flag()).toEqual([{ is_known: true }]);
  await faces.delete().eq('face_id', 'b').throwOnError();
  expect(await flag()).toEqual([{ is_known: false }]);
});
