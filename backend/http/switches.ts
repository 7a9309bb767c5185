import type { Answer } from './call';

/**
 * - `refuse`: the connection breaks before anything has happened.
 * - `drop answer`: everything is stored, and then the connection breaks.
 * - a number: the call waits for so many milliseconds first.
 * - an answer: given in place of the real one, and nothing is stored.
 */
export type Fault = 'refuse' | 'drop answer' | number | Answer;

interface Switch {
  route: string;
  call: number | 'every';
  fault: Fault;
}

/**
 * The bad connections that a restaurant has, on demand. Routes read like `POST /rest/v1/tabs`;
 * a route without a method stands for all of them. A started backend has none of this unless it
 * was given one.
 */
export class Switches {
  #calls: string[] = [];
  #switches: Switch[] = [];

  /** `call` counts from now: 1 is the next call to this route. */
  set(route: string, fault: Fault, call: number | 'every' = 1) {
    const until = call === 'every' ? call : this.count(route) + call;
    this.#switches.push({ route, call: until, fault });
  }

  count(route: string) {
    return this.#calls.filter((call) => matches(route, call)).length;
  }

  clear() {
    this.#calls = [];
    this.#switches = [];
  }

  /** Counts a call, and says what shall go wrong with it. */
  meet(method = '', path = ''): Fault | undefined {
    const call = `${method} ${path}`;
    this.#calls.push(call);
    return this.#switches.find(
      (set) =>
        matches(set.route, call) && (set.call === 'every' || set.call === this.count(set.route)),
    )?.fault;
  }
}

const matches = (route: string, call: string) =>
  route.includes(' ') ? route === call : call.endsWith(` ${route}`);
