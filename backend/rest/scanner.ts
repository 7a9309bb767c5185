import { Refusal } from '../http/answers';

// Whatever ends a bare word somewhere in the dialect. No control character is part of a name.
const NAME = /[^\s"'.,:()!<>=*\\\p{Cc}-]+(?:-(?!>)[^\s"'.,:()!<>=*\\\p{Cc}-]*)*/uy;

const DEEPEST = 20;

/** Walks through one parameter of a request, and can say where it stopped making sense. */
export class Scanner {
  #at = 0;
  #depth = 0;

  constructor(
    readonly text: string,
    /** What is being read, for the error: `filter`, `select parameter`. */
    readonly subject: string,
  ) {}

  get isAtEnd() {
    return this.#at >= this.text.length;
  }

  peek(expected: string) {
    return this.text.startsWith(expected, this.#at);
  }

  skip(expected: string) {
    const found = this.peek(expected);
    if (found) this.#at += expected.length;
    return found;
  }

  expect(expected: string) {
    if (!this.skip(expected)) this.fail(`expecting "${expected}"`);
  }

  match(pattern: RegExp) {
    pattern.lastIndex = this.#at;
    const [found = ''] = pattern.exec(this.text) ?? [];
    this.#at += found.length;
    return found;
  }

  /** A column, a table or an alias, in double quotes when it has strange letters. */
  name() {
    const name = this.peek('"') ? this.quoted() : this.match(NAME);
    if (!name || /\p{Cc}/u.test(name)) this.fail('expecting a name');
    return name;
  }

  quoted() {
    this.expect('"');
    const raw = this.match(/(?:[^"\\]|\\.)*/suy);
    this.expect('"');
    return raw.replace(/\\(.)/gsu, '$1');
  }

  rest() {
    const rest = this.text.slice(this.#at);
    this.#at = this.text.length;
    return rest;
  }

  /** One or more, with commas between them. */
  list<T>(item: () => T): T[] {
    const items = [item()];
    while (this.skip(',')) items.push(item());
    return items;
  }

  /** Something in parentheses, which may hold more of its kind. */
  nested<T>(inside: () => T): T {
    this.expect('(');
    if (++this.#depth > DEEPEST) this.fail('nested too deeply');
    const found = inside();
    this.#depth--;
    this.expect(')');
    return found;
  }

  end() {
    if (!this.isAtEnd) this.fail('expecting the end');
  }

  fail(details: string): never {
    const found = this.text[this.#at];
    throw new Refusal(400, {
      code: 'PGRST100',
      message: `"failed to parse ${this.subject} (${this.text})" (line 1, column ${this.#at + 1})`,
      details: `unexpected ${found === undefined ? 'end of input' : JSON.stringify(found)} ${details}`,
    });
  }
}
