const trimmed = (value: unknown) => (typeof value === 'string' && value.trim()) || undefined;

/** Who the restaurant is before the law. The settings are JSON that older versions wrote too. */
export function getLegalIdentity(settings: { legalIdentity?: unknown } | null | undefined) {
  const identity = settings?.legalIdentity;
  const { name, idNumber } = (
    typeof identity === 'object' && identity !== null ? identity : {}
  ) as Record<string, unknown>;
  return { name: trimmed(name), idNumber: trimmed(idNumber) };
}
