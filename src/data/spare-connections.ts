import { isReloadOrHistoryNavigation } from '../platform/environment';
import { currentBackendUrl } from '../platform/known-backends';
import { probeBackendHealth } from '../platform/reachability';

/**
 * The server in the house speaks HTTP/1.1, and a browser opens six connections to it. Whatever needs
 * its permission first (CORS) keeps one of them after it was given up, for minutes when the line is
 * dead. With all six gone, nothing would get through once there is a new line. So only these are sent
 * before one is answered, and after a silence the first question is one that gives its connection back.
 */
const MOST_UNANSWERED = 2;

let unanswered = 0;
let waiting: (() => void)[] = [];
/** At first too if the page was reloaded: perhaps because nothing answered. */
let isSilent = isReloadOrHistoryNavigation();

/** Pictures and the services behind functions take their time. */
const isBrief = ({ pathname }: URL) => /^\/(rest|auth)\//.test(pathname);

const isInTheHouse = ({ hostname, origin }: URL) =>
  typeof location !== 'undefined' &&
  hostname.endsWith(`.${location.hostname}`) &&
  currentBackendUrl().startsWith(origin);

export async function leaveConnectionsFree(
  address: URL,
  ask: () => Promise<Response>,
): Promise<Response> {
  if (!isInTheHouse(address) || !isBrief(address)) return ask();
  if (unanswered < MOST_UNANSWERED) unanswered += 1;
  else await new Promise<void>((begin) => waiting.push(begin));
  try {
    if (isSilent && !(await probeBackendHealth())) throw new TypeError('Nothing answers');
    const answer = await ask();
    isSilent = false;
    return answer;
  } catch (error) {
    isSilent = true;
    throw error;
  } finally {
    unanswered = 0;
    for (const begin of waiting) begin();
    waiting = [];
  }
}
