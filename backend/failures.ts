const codeOf = (error: Error) => ('code' in error ? String(error.code) : '');

/** Why the backend cannot run, in a sentence that says what to do about it. */
export function explainFailure(error: unknown) {
  if (!(error instanceof Error)) return String(error);
  const place = 'path' in error ? ` ${error.path}` : '';
  switch (codeOf(error)) {
    case 'EADDRINUSE':
      return 'Another program uses this port: choose one with PORT, such as PORT=4100 npm start.';
    case 'EADDRNOTAVAIL':
      return 'This machine does not have the address that HOST names.';
    case 'EACCES':
    case 'EPERM':
    case 'EROFS':
      return `Mokara may not write here:${place}. Change its rights, or choose DATA_FOLDER.`;
    case 'EEXIST':
    case 'ENOTDIR':
      return `DATA_FOLDER has to be a folder, and this is a file:${place}.`;
    case 'ENOSPC':
    case '53100':
      return 'The disk is full: make room, and start again.';
    case 'ECONNREFUSED':
    case 'ENOTFOUND':
      return 'No database answers at the address in DATABASE_URL.';
    case '28P01':
      return 'The database refuses the user or the password in DATABASE_URL.';
    default:
      return /no space left/i.test(error.message)
        ? 'The disk is full: make room, and start again.'
        : error.message;
  }
}
