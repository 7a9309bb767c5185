import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test, vi } from 'vitest';
import { toast, useToast } from './toast-store';

const Titles = () =>
  useToast()
    .toasts.map(({ title, open }) => (open ? title : `${title} is closing`))
    .join(', ');

const shown = () => renderToStaticMarkup(createElement(Titles));

test('three messages fit: a fourth pushes out the oldest, and a closed one leaves after 5 seconds', () => {
  vi.useFakeTimers();
  const [first, second] = ['one', 'two', 'three', 'four'].map((title) => toast({ title }));
  expect(shown()).toEqual('four, three, two');

  first?.update({ title: 'too late' });
  second?.dismiss();
  vi.advanceTimersByTime(4_000);
  second?.dismiss();
  expect(shown()).toEqual('four, three, two is closing');
  vi.advanceTimersByTime(1_000);
  expect(shown()).toEqual('four, three');
});
