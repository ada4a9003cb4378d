/*
 * Calls each replacement and the built-in method of the same name on one list and expects equal
 * results, so the tests need a runtime that has all the built-ins. The list itself must stay as it
 * was.
 */
import { expect, test } from 'vitest';
import { arrayMethods } from './olderBrowsers.ts';

const isEven = (value: number) => value % 2 === 0;

test.each<[name: keyof typeof arrayMethods, ...args: unknown[]]>([
  ['at', 0],
  ['at', -1],
  ['at', 9],
  ['findLast', isEven],
  ['findLast', () => false],
  ['findLastIndex', isEven],
  ['findLastIndex', () => false],
  ['toReversed'],
  ['toSorted'],
  ['toSorted', (a: number, b: number) => b - a],
  ['toSpliced', 1, 2, 7],
  ['with', 1, 7],
])('older browsers get %s(%s, %s) as newer ones have it', (name, ...args) => {
  // Without a comparer this sorts as text, to 10, 2, 3, 5.
  const list = [3, 10, 2, 5];
  const method = arrayMethods[name] as (...args: unknown[]) => unknown;
  const own = list[name] as typeof method;
  expect(method.apply(list, args)).toEqual(own.apply(list, args));
  expect(list).toEqual([3, 10, 2, 5]);
});
