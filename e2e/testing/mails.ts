import { join } from 'node:path';
import { inject } from 'vitest';
import { readOutbox } from '../../backend/outbox';

/** What an organization's backend, or the registry, has mailed so far. The newest comes last. */
export const readMails = (slug: string) =>
  readOutbox({ folder: join(inject('restaurant').dataFolder, 'projects', slug) });
