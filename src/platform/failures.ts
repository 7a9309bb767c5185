const textOf = (error: unknown): string =>
  typeof error === 'object' && error !== null && 'message' in error
    ? String(error.message)
    : String(error);

const codeOf = (error: unknown): unknown =>
  typeof error === 'object' && error !== null && 'code' in error ? error.code : undefined;

/** The backend's code for a failure, if it gave one. */
export const errorCode = (error: unknown) => String(codeOf(error) ?? '') || undefined;

/** Something like it is there already: a name, a number, or the same record from before. */
export const isDuplicate = (error: unknown) => errorCode(error) === '23505';

/** A refusal in the database's own words: its codes have five characters, those of its REST dialect a name. */
export const isFromDatabase = (error: unknown) =>
  /^([0-9A-Z]{5}|PGRST\w+)$/.test(errorCode(error) ?? '') ||
  (error instanceof Error && error.name === 'PostgrestError');

/** Other records refer to what was to be deleted. */
export const isStillUsed = (error: unknown) =>
  errorCode(error) === '23503' && !isMissingReference(error);

/** What a new record refers to was deleted meanwhile. */
export const isMissingReference = (error: unknown) =>
  errorCode(error) === '23503' && /^insert or update|not found/i.test(textOf(error));

/** It was deleted meanwhile, or may not be changed: row security answers the same to both. */
export const isGone = (error: unknown) => ['PGRST116', 'PT404'].includes(errorCode(error) ?? '');

/** What the backend answers once a sign-in is over. */
export const EXPIRED_SESSION_CODE = 'PGRST301';

export const isExpiredSession = (error: unknown) =>
  [EXPIRED_SESSION_CODE, 'PGRST302', 'PGRST303'].includes(String(codeOf(error)));

/** The three texts are those of the browsers. The backend client passes them on in plain objects. */
export const isNetworkError = (error: unknown): boolean =>
  typeof error === 'object' &&
  ['Failed to fetch', 'Network request failed', 'Load failed'].some((part) =>
    textOf(error).includes(part),
  );

/** Something answered, and could do nothing: a database is away, or a gateway speaks for what is. */
export const isServiceDown = (error: unknown) =>
  typeof error === 'object' && error !== null && 'status' in error && Number(error.status) >= 500;

/** An older database lacks a column that this version writes. */
export const isMissingColumnError = (error: unknown, column: string): boolean =>
  ['42703', 'PGRST204'].includes(String(codeOf(error))) && textOf(error).includes(column);

/** An older database lacks a table, and a new one has none yet. */
export const isMissingTableError = (error: unknown) =>
  ['42P01', 'PGRST205'].includes(errorCode(error) ?? '');

/** An older database lacks a function, or an argument of it. */
export const isMissingFunctionError = (error: unknown) => errorCode(error) === 'PGRST202';

/** A backend that is overloaded or restarting says so with these codes, or with no code at all. */
export const isPassing = (error: unknown) =>
  /^($|08|40|53|55|57|58|XX|PGRST00)/.test(errorCode(error) ?? '');

/** `failureCount` counts the failures before this one: three attempts in all. */
export const shouldRetryQuery = (failureCount: number, error: unknown): boolean =>
  !isExpiredSession(error) && failureCount < 2;

/** What a failure of any shape says; nothing when it says nothing. */
export const errorMessage = (failure: unknown): string | undefined =>
  typeof failure === 'object' &&
  failure !== null &&
  'message' in failure &&
  typeof failure.message === 'string'
    ? failure.message
    : undefined;
