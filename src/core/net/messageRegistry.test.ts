/*
 * Registers two requests under the same numbers and expects an error naming both, the next module,
 * 400 + 1, and its first method, 128 * 401 = 51328.
 */
import { expect, test } from 'vitest';
import { message } from './codec.ts';
import { registerMessages } from './messageRegistry.ts';

test('whoever takes the numbers of another message is told which are free', () => {
  class m_bell_ring_tos extends message(400, 51200) {}
  class m_gong_ring_tos extends message(400, 51200) {}
  expect(() => registerMessages({ m_bell_ring_tos, m_gong_ring_tos })).toThrow(
    'm_bell_ring_tos and m_gong_ring_tos have the same numbers. Module 401 is free, its methods begin at 51328',
  );
});
