/*
 * Checks how version texts become comparable numbers, how the next app version is formed, and
 * which texts pass as IP addresses.
 */
import { expect, test } from 'vitest';
import { appVersionAfter, appVersionValue, isValidIP, libVersionValue } from './versions.ts';

test.each([
  ['0.0.4', 4, 4, '0.0.5'],
  ['1.20.3.7', 1_020_003, 0, ''],
  ['0.9.9', 9009, 99, '1.0.0'],
  ['trunk', 0, 0, ''],
])('version %s', (version, lib, app, next) => {
  expect({ lib: libVersionValue(version), app: appVersionValue(version), next: appVersionAfter(version, 1) }).toEqual({
    lib,
    app,
    next,
  });
});

// An address needs exactly four parts of at most 255, with no port behind them.
test.each([
  ['10.0.99.255', true],
  ['10.0.0.256', false],
  ['10.0.0', false],
  ['10.0.0.1:80', false],
])('%s is an address: %s', (text, isAddress) => {
  expect(isValidIP(text)).toBe(isAddress);
});
