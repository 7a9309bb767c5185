const lastInQueue = new Map<string, Promise<void>>();

/**
 * Runs a task once everything that was started before it in any of these queues has ended, well or
 * badly. A tab is a queue: a payment waits for the order before it, and a move joins two.
 */
export function inTurn<Result>(queues: string[], task: () => Promise<Result>): Promise<Result> {
  const result = Promise.all(queues.map((queue) => lastInQueue.get(queue))).then(task);
  const end = result.then(
    () => {},
    () => {},
  );
  for (const queue of queues) {
    lastInQueue.set(queue, end);
    void end.then(() => {
      if (lastInQueue.get(queue) === end) lastInQueue.delete(queue);
    });
  }
  return result;
}
