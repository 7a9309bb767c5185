/**
 * Ends a transaction on the device with its last request. Otherwise the device asks the page first, and
 * forgets what was to be kept if that is closed by then.
 */
export async function commitNow<Result>(
  transaction: { commit: () => void; done: Promise<void> },
  request: Promise<Result>,
) {
  transaction.commit();
  const [result] = await Promise.all([request, transaction.done]);
  return result;
}
