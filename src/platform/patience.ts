export const delay = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** A timer that runs once at a time. Display frames would not do: a hidden window gets none. */
export function makeTimer() {
  let isRunning = false;
  return (ms: number, action: () => void) => {
    if (isRunning) return;
    isRunning = true;
    setTimeout(() => {
      isRunning = false;
      action();
    }, ms);
  };
}

/** Fails when the answer does not come in time; what was asked goes on unheard. */
export async function within<T>(limitMs: number, answer: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    timer = setTimeout(
      () => reject(new Error(`Failed to fetch: no answer within ${limitMs / 1000} s`)),
      limitMs,
    );
  });
  try {
    return await Promise.race([answer, limit]);
  } finally {
    clearTimeout(timer);
  }
}
