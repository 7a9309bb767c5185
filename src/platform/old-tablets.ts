// What iPads lack before iPadOS 17.4, and some of them get no newer one.
AbortSignal.any ??= (signals) => {
  const joined = new AbortController();
  for (const signal of signals) {
    const end = () => joined.abort(signal.reason);
    if (signal.aborted) end();
    else signal.addEventListener('abort', end, { once: true, signal: joined.signal });
  }
  return joined.signal;
};
