import { gzipSync } from 'node:zlib';
import { expect, inject, test } from 'vitest';

/** The program, the register's page and the language; each names what else it cannot do without. */
const STARTS_WITH = /(?:index|tabs-page|spanish-first-texts)-[\w-]+\.js/g;

test('the register can be used after 250 kB of scripts', async () => {
  const { url } = inject('restaurant');
  const read = async (path: string) => (await fetch(new URL(path, url))).text();
  const sizes = new Map<string, number>();

  const add = async (path: string) => {
    if (sizes.has(path)) return;
    const script = await read(`assets/${path}`);
    sizes.set(path, gzipSync(script).length);
    const needed = [...script.matchAll(/(?:from|import)\s*["'`]\.\/([\w-]+\.js)/g)];
    for (const [, name] of needed) if (name) await add(name);
  };
  const [program = ''] = (await read('/')).match(STARTS_WITH) ?? [];
  const starts = new Set([
    program,
    ...((await read(`assets/${program}`)).match(STARTS_WITH) ?? []),
  ]);
  expect(starts.size).toBe(3);
  for (const path of starts) await add(path);

  const total = [...sizes.values()].reduce((sum, size) => sum + size);
  expect(total, [...sizes].join('\n')).toBeLessThan(250_000);
});
