/** Does what can wait until a tap has shown its effect; a window that nobody sees paints nothing. */
export function afterPaint(task: () => void) {
  if (globalThis.document?.hidden ?? true) task();
  else requestAnimationFrame(() => setTimeout(task));
}
