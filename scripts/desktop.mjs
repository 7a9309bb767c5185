/*
 * Installs the packages first, since tsx is one of them, then runs the desktop program from its
 * TypeScript.
 */
import { installPackages } from './prepare.mjs';

installPackages();
const { register } = await import('tsx/esm/api');
register();
await import('../desktop/main.ts');
