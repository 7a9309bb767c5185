type Work = () => Promise<unknown>;

async function timeOf(work: Work) {
  const started = performance.now();
  await work();
  return performance.now() - started;
}

const median = (times: number[]) => times.toSorted((a, b) => a - b)[times.length >> 1] ?? 0;

const say = (name: string, value: string) => console.log(`${name.padEnd(60)} ${value}`);

/**
 * How many times longer one way takes than another, at the median. Both take turns, so that a busy
 * machine slows them alike: the ratio can be compared between machines, a time cannot.
 */
export async function compare(name: string, ours: Work, plain: Work, turns = 1000) {
  const times: Pair[] = [];
  for (let turn = -turns / 5; turn < turns; turn++) {
    const pair = { plain: await timeOf(plain), ours: await timeOf(ours) };
    // The first turns only warm up.
    if (turn < 0) continue;
    times.push(pair);
  }
  compareTimes(name, times);
}

interface Pair {
  ours: number;
  plain: number;
}

export function compareTimes(name: string, times: Pair[]) {
  const [mine, theirs] = [
    median(times.map(({ ours }) => ours)),
    median(times.map(({ plain }) => plain)),
  ];
  say(name, `${(mine / theirs).toFixed(2)} × (${mine.toFixed(2)} ms to ${theirs.toFixed(2)} ms)`);
}

export async function throughput(name: string, callers: number, work: Work, seconds = 3) {
  let calls = 0;
  const until = performance.now() + seconds * 1000;
  await Promise.all(
    Array.from({ length: callers }, async () => {
      while (performance.now() < until) {
        await work();
        calls++;
      }
    }),
  );
  say(name, `${Math.round(calls / seconds)} per second`);
}

/** The median time of something that has no plain way to compare it with. */
export async function delay(name: string, work: Work, turns = 200) {
  const times: number[] = [];
  for (let turn = 0; turn < turns; turn++) times.push(await timeOf(work));
  say(name, `${median(times).toFixed(2)} ms`);
}

/** What a person waits usually, and in one of twenty cases. */
export function spread(name: string, times: number[]) {
  const slow = times.toSorted((a, b) => a - b)[Math.floor(times.length * 0.95)] ?? 0;
  say(name, `${median(times).toFixed(0)} ms, at most ${slow.toFixed(0)} ms in 95 of 100`);
}
