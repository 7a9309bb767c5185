import { version } from '../../package.json';

export const CURRENT_APP_VERSION = version;
