/*
 * Turns a server's name and port into a WebSocket address; the first rule that fits decides.
 */
import { GlobalConfig } from '#core/GlobalConfig';
import { setting } from '#core/host/BootShell';
import { host } from '#engine/platform/host';

/** Where the game server's socket is: mini-games and secure pages may only call secure addresses. */
export function gameServerAddress(name: string, port: string): string {
  if (host.isWeixinMiniGame || host.isBaiduMiniGame) return miniGameAddress(name, port);
  return GlobalConfig.isHttps ? `wss://${name}/wss` : `ws://${name}:${port}`;
}

function miniGameAddress(name: string, port: string): string {
  if (GlobalConfig.IsDebug && !host.isBaiduMiniGame) return `ws://${name}:${port}`;
  // This comes before the hyphen rule, which would split a listed host such as two-test.com in
  // two.
  if (GlobalConfig.IsDebug || setting('directGameHosts').split(',').includes(name)) return `wss://${name}/wss`;
  if (name.includes('-')) {
    const [first, ...rest] = name.split('-');
    return `wss://s1-${rest.join('-')}/wss${first}`;
  }
  const ending = setting('gameHostEnding');
  // Each name ends with an empty string, so an empty setting has to be ruled out first.
  if (ending && name.endsWith(ending)) return `wss://${setting('centralGameHost')}/wss${name.split('.')[0]}`;
  return `wss://${name}/wss`;
}
