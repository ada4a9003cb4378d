import { expect, test, vi } from 'vitest';
import { fromAfar } from './distance.ts';

test('what players send is heard later, in its order', () => {
  vi.useFakeTimers();
  const hear = fromAfar();
  const heard: number[] = [];
  const sent = Array.from({ length: 50 }, (_, index) => index);
  for (const one of sent) hear(() => heard.push(one));
  vi.advanceTimersByTime(59);
  expect(heard).toEqual([]);
  vi.advanceTimersByTime(242);
  expect(heard).toEqual(sent);
});
