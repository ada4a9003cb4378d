import { expect, test, vi } from 'vitest';
import { Instalments } from './Instalments.ts';

const come = (date: number, hour = 12) => vi.setSystemTime(new Date(2026, 5, date, hour));

test.each([
  ['each day', [1, 2, 3, 4, 5], [1, 1, 1, 1, 1]],
  ['late on some', [1, 4, 5], [1, 3, 1]],
  ['only when all is over', [20], [5]],
  ['once more after that', [5, 20], [5, 0]],
])('who comes %s gets what he has paid for', (_, dates, days) => {
  come(1);
  const card = new Instalments();
  card.begin(5);
  const paid = dates.map((date) => {
    come(date, 23);
    return card.payOut();
  });
  expect([paid, card.isRunning]).toEqual([days, dates.at(-1)! <= 5]);
});
