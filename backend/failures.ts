/** What some codes mean when a certain call gives them. */
const meanings: Record<string, string> = {
  'EACCES listen': 'EADDRINUSE',
  // From a read-only disk.
  'ENOENT mkdir': 'EROFS',
};

function codeOf(error: Error) {
  const code = 'code' in error ? String(error.code) : '';
  return ('syscall' in error && meanings[`${code} ${error.syscall}`]) || code;
}

/** Why the backend cannot run, in a sentence that says what to do about it. */
export function explainFailure(error: unknown) {
  if (!(error instanceof Error)) return String(error);
  const place = 'path' in error ? ` ${error.path}` : '';
  switch (codeOf(error)) {
    case 'EADDRINUSE':
      return 'This port is taken or not allowed: choose another, such as PORT=4100 npm start.';
    case 'EADDRNOTAVAIL':
      return 'This machine does not have the address that HOST names.';
    case 'EACCES':
    case 'EPERM':
    case 'EROFS':
      return `Mokara may not write here:${place}. Change its rights, or choose DATA_FOLDER.`;
    case 'EEXIST':
    case 'ENOTDIR':
      return `DATA_FOLDER has to be a folder, and this is a file:${place}.`;
    case 'ENOENT':
      return `The data folder is not complete,${place} is missing: put back a copy of it.`;
    case 'ENOSPC':
    case '53100':
      return 'The disk is full: make room, and start again.';
    case 'ECONNREFUSED':
    case 'ENOTFOUND':
      return 'No database answers at the address in DATABASE_URL.';
    case '28P01':
      return 'The database refuses the password in DATABASE_URL, or else in postgres.password.';
    default:
      return /no space left/i.test(`${error.message} ${error.cause}`)
        ? 'The disk is full: make room, and start again.'
        : error.message;
  }
}
