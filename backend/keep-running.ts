import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout as pause } from 'node:timers/promises';
import './lost-lines';

const isWindows = process.platform === 'win32';

/**
 * Runs a program in a process of its own, and starts it again when it dies in the middle of an evening.
 * It says "running" once it is: what can't start at all is left alone. Resolves with its exit code.
 */
export async function keepRunning(program: string, breath = 1000): Promise<number> {
  let child: ChildProcess | undefined;
  let isStopping = false;
  let hasRun = false;
  const stop = (signal: NodeJS.Signals) => {
    isStopping = true;
    // On Windows Ctrl-C reaches both, and a signal from here would leave no time to end well.
    if (!isWindows) child?.kill(signal);
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, stop);
  // The desktop program lets go of it: Windows has no signals for that.
  process.once('disconnect', () => {
    isStopping = true;
    if (child?.connected) child.disconnect();
  });
  for (;;) {
    child = fork(program, {
      execArgv: ['--import', import.meta.resolve('tsx')],
      // Ctrl-C reaches this process alone, which passes it on once.
      detached: !isWindows,
    });
    child.once('message', () => {
      hasRun = true;
    });
    const [code] = await once(child, 'exit');
    if (isStopping || !hasRun) return code ?? 1;
    console.error('\nMokara died, and is being started again.');
    await pause(breath);
    if (isStopping) return 1;
  }
}
