/** For finding an organization and its backend. The wait does not grow: somebody stands there. */
export const CONNECTION_RETRY_POLICY = { maxAttempts: 3, initialDelay: 1_000 };
