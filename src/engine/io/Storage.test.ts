/*
 * Writes values through a `Storage` and reads them back, first with a host that stores them, then
 * with one whose `setItem` throws, and counts the warnings each case leaves.
 */
import { expect, test, vi } from 'vitest';
import { host } from '../platform/host.ts';
import { Storage } from './Storage.ts';

test('texts come back as stored, an absent value as "null", and nonsense is no JSON', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const storage = new Storage();
  storage.setItem('gone', null);
  storage.setItem('count', 12);
  storage.setJSON('login', { account: 'a' });
  const values = ['gone', 'count', 'missing'].map((key) => storage.getItem(key));
  expect(values).toEqual(['null', '12', null]);
  expect(storage.getJSON('login')).toEqual({ account: 'a' });
  storage.setItem('login', '{"account"');
  expect([storage.getJSON('login'), storage.getJSON('missing')]).toEqual([null, null]);
  // Only the cut-off text warns: a missing key is parsed as the text "null", which is valid JSON.
  expect(warn).toHaveBeenCalledTimes(1);
});

test('a host that refuses to store is named once, and values last for the run', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { storage: kept } = host.adapter;
  kept.setItem('old', 'before');
  kept.setItem = () => {
    throw new DOMException('full', 'QuotaExceededError');
  };
  const storage = new Storage();
  storage.setItem('old', 'after');
  storage.setItem('new', 'x');
  // The host still holds "before" for "old", so the refused value must be looked up ahead of the
  // host's.
  expect([storage.getItem('old'), storage.getItem('new')]).toEqual(['after', 'x']);
  storage.removeItem('new');
  expect(storage.getItem('new')).toBeNull();
  // Both writes are refused, but only the first is told.
  expect(warn.mock.calls.map(([line]) => line)).toEqual([expect.stringContaining('refused to store "old"')]);
});
