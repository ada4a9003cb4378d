/*
 * Checks the order, arguments and lifetime of listeners on the static event bus by recording each
 * call instead of mocking. The two recorders push their label and arguments into one shared list,
 * which the raising helper empties before it dispatches and copies afterwards. Expected values are
 * thus whole call sequences, so a wrong order fails as surely as a missing call.
 */
import { afterEach, expect, test } from 'vitest';
import { DispatchManager } from './DispatchManager.ts';

const name = 'DISPATCH_TEST';
/**
 * Callers are matched by identity, so two plain objects are enough to tell registrations apart.
 */
const lily = { name: 'lily' };
const otto = { name: 'otto' };
const calls: unknown[][] = [];

function first(...args: unknown[]): void {
  calls.push(['first', ...args]);
}

function second(...args: unknown[]): void {
  calls.push(['second', ...args]);
}

function raise(data?: unknown): unknown[][] {
  calls.length = 0;
  DispatchManager.dispatchEvent(name, data);
  // A copy, because the next raise empties the shared list.
  return [...calls];
}

// The bus is static: without this, listeners and onlookers left by one test would answer in the
// next.
afterEach(() => DispatchManager.removeEventListenerAll(name));

test('bound arguments come first, and a list is spread', () => {
  DispatchManager.addEventListener(name, lily, first, ['bound']);
  DispatchManager.addEventListener(name, lily, second);
  expect(raise()).toEqual([['first', 'bound'], ['second']]);
  expect(raise(5)).toEqual([
    ['first', 'bound', 5],
    ['second', 5],
  ]);
  expect(raise([1, 2])).toEqual([
    ['first', 'bound', 1, 2],
    ['second', 1, 2],
  ]);
  // Only the outer list is spread, so the inner one arrives as a single argument.
  expect(raise([[1, 2]])).toEqual([
    ['first', 'bound', [1, 2]],
    ['second', [1, 2]],
  ]);
});

test('an equal registration is replaced and moves to the end; a single call stays beside a lasting one', () => {
  DispatchManager.addEventListener(name, lily, first, ['old']);
  DispatchManager.addEventListener(name, lily, second);
  DispatchManager.addEventListener(name, lily, first, ['new']);
  DispatchManager.addEventListenerOnce(name, lily, second);
  expect(raise()).toEqual([['second'], ['first', 'new'], ['second']]);
  expect(raise()).toEqual([['second'], ['first', 'new']]);

  // The order matters here: a lasting registration also replaces an equal single one, so otto adds
  // one call to the two that remain, not two.
  DispatchManager.addEventListenerOnce(name, otto, first);
  DispatchManager.addEventListener(name, otto, first);
  expect(raise()).toHaveLength(3);
});

test('listeners may come and go while the event is raised', () => {
  const late = () => calls.push(['late']);
  const change = () => {
    DispatchManager.removeEventListener(name, lily, second);
    DispatchManager.addEventListener(name, lily, late);
  };
  DispatchManager.addEventListener(name, lily, first);
  DispatchManager.addEventListener(name, lily, change);
  DispatchManager.addEventListener(name, lily, second);
  // The removed listener leaves a gap at index 2, and the late one lands at index 3, past the end
  // fixed when the walk began.
  expect(raise()).toEqual([['first']]);
  // Adding the late listener again replaces it, which moves it past the end once more.
  expect(raise()).toEqual([['first']]);
  DispatchManager.removeEventListener(name, lily, change);
  expect(raise()).toEqual([['first'], ['late']]);
});

test('a single call that raises its own event runs once and leaves the others alone', () => {
  DispatchManager.addEventListenerOnce(name, lily, () => {
    calls.push(['once']);
    DispatchManager.dispatchEvent(name);
  });
  DispatchManager.addEventListener(name, lily, second);
  // The inner dispatch makes the first of the two later calls, the outer walk the other.
  expect(raise()).toEqual([['once'], ['second'], ['second']]);
  expect(raise()).toEqual([['second']]);
});

test('an error goes to whoever raised the event and leaves the bus in order', () => {
  DispatchManager.addEventListener(name, lily, first);
  DispatchManager.addEventListenerOnce(name, lily, () => {
    throw new Error('broken listener');
  });
  DispatchManager.addEventListener(name, lily, second);
  expect(() => raise()).toThrow('broken listener');
  expect(raise()).toEqual([['first'], ['second']]);
});

test('removal by caller, by method, and of all', () => {
  for (const caller of [lily, otto]) {
    DispatchManager.addEventListener(name, caller, first, [caller.name]);
    DispatchManager.addEventListener(name, caller, second, [caller.name]);
  }
  // A null caller matches both callers.
  DispatchManager.removeEventListener(name, null, first);
  expect(raise()).toEqual([
    ['second', 'lily'],
    ['second', 'otto'],
  ]);
  DispatchManager.removeEventListenerAllCaller(lily);
  expect(raise()).toEqual([['second', 'otto']]);
  DispatchManager.removeEventListenerAll(name);
  expect(DispatchManager.hasListener(name)).toBe(false);
  expect(DispatchManager.dispatchEvent(name)).toBe(false);
});

test('onlookers hear what others answer, and are no answer themselves', () => {
  DispatchManager.addOnlooker(name, lily, first);
  expect([DispatchManager.hasListener(name), DispatchManager.dispatchEvent(name)]).toEqual([false, false]);
  DispatchManager.addEventListener(name, otto, second);
  expect(raise()).toEqual([['first'], ['second']]);
  // The onlooker is still registered, but with one listener and one onlooker counted the event is
  // unanswered.
  DispatchManager.removeEventListenerAllCaller(otto);
  expect(raise()).toEqual([]);
});
