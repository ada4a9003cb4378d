/*
 * Checks the addresses that a Weixin mini-game gets for its game server: first by the rules for
 * hosts, hyphens and endings, then, with IsDebug on, as a plain ws address with the port.
 */
import { afterEach, expect, test } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { host } from '#engine/platform/host';
import { fakeBootShell } from '#test/fakes/fakeBootShell';
import { gameServerAddress } from './gameServerAddress.ts';

const settings: Record<string, string> = {
  directGameHosts: 'one-test.com,two-test.com',
  gameHostEnding: '.games.com',
  centralGameHost: 'gate.com',
};

// The test ends with IsDebug on, while its first expectation needs it off.
afterEach(() => {
  GlobalConfig.IsDebug = false;
});

test.each([
  ['plain.com', 'wss://plain.com/wss'],
  ['s12-east-1.com', 'wss://s1-east-1.com/wsss12'],
  ['two-test.com', 'wss://two-test.com/wss'],
  ['s12.games.com', 'wss://gate.com/wsss12'],
])('mini-games reach the server %s at %s', (name, address) => {
  globalThis.BootShell = fakeBootShell({ getVal: (key) => settings[key] });
  Object.assign(host, { isWeixinMiniGame: true });
  expect(gameServerAddress(name, '9')).toBe(address);
  GlobalConfig.IsDebug = true;
  expect(gameServerAddress(name, '9')).toBe(`ws://${name}:9`);
});
