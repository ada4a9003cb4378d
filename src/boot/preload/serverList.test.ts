/*
 * Sends a server list through the encoder and the parser and back.
 */
import { expect, test } from 'vitest';
import { encodeServerList, parseServerList } from './serverList.ts';

test('recommended servers share the chances by their rates', () => {
  const rates = { 桃园: 30, 虎牢: 70 };
  const recommend = Object.fromEntries(
    Object.entries(rates).map(([name, rate]) => [name, { name, rate, min: 0, max: 0 }]),
  );
  // Only names and rates are written, so the zeros vanish: 桃园 gets 0 to 30, 虎牢 30 to 100.
  const sent = encodeServerList({ list: [], maintenance: '', accountType: 1, recommend, default: '虎牢' });
  expect(parseServerList(sent)).toMatchObject({
    recommend: { 桃园: { min: 0, max: 30 }, 虎牢: { min: 30, max: 100 } },
    default: '虎牢',
  });
});
