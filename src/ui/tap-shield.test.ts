import { expect, onTestFinished, test, vi } from 'vitest';

test('a dialog that a menu opens is shielded until it was seen, however long it takes to draw', async () => {
  vi.useFakeTimers();
  onTestFinished(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });
  let isShielded = false;
  const frames: (() => void)[] = [];
  const paint = () => frames.shift()?.();
  vi.stubGlobal('window', new EventTarget());
  vi.stubGlobal('requestAnimationFrame', (draw: () => void) => frames.push(draw));
  vi.stubGlobal('document', {
    hidden: false,
    createElement: () => ({ style: {}, remove: () => (isShielded = false) }),
    body: { append: () => (isShielded = true) },
  });
  const { shieldTap } = await import('./tap-shield');

  // The menu goes, and the dialog comes right after that was drawn.
  shieldTap();
  paint();
  shieldTap();
  vi.advanceTimersByTime(500);
  paint();
  vi.advanceTimersByTime(100);
  expect(isShielded).toBe(true);
  vi.advanceTimersByTime(300);
  expect(isShielded).toBe(false);
});
