/** What a worker makes of one question, beside the page, which stays usable. `patience` ends it. */
export function askWorker<Answer>(worker: Worker, question: unknown, patience?: number) {
  return new Promise<Answer>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Answer>) => resolve(data);
    worker.onerror = ({ message }) => reject(new Error(message || 'The worker failed'));
    if (patience) setTimeout(() => reject(new Error('This took too long')), patience);
    worker.postMessage(question);
  }).finally(() => worker.terminate());
}
