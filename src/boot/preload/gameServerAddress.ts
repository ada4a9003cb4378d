import { GlobalConfig } from '#core/GlobalConfig';
import { host } from '#engine/platform/host';

/** Addresses of game servers that mini-games reach in a way of their own. The operator sets them. */
const serverRoutes = {
  /** Hosts that are called as they are. */
  fixed: [] as readonly string[],
  /** Hosts with this ending are reached through a central one. */
  suffix: '',
  central: '',
};

/** Where the game server's socket is: mini-games and secure pages may only call secure addresses. */
export function gameServerAddress(name: string, port: string): string {
  if (host.isWeixinMiniGame || host.isBaiduMiniGame) return miniGameAddress(name, port);
  return GlobalConfig.isHttps ? `wss://${name}/wss` : `ws://${name}:${port}`;
}

function miniGameAddress(name: string, port: string): string {
  const { fixed, suffix, central } = serverRoutes;
  if (GlobalConfig.IsDebug && !host.isBaiduMiniGame) return `ws://${name}:${port}`;
  if (GlobalConfig.IsDebug || fixed.includes(name)) return `wss://${name}/wss`;
  if (name.includes('-')) {
    const [first, ...rest] = name.split('-');
    return `wss://s1-${rest.join('-')}/wss${first}`;
  }
  if (suffix && name.endsWith(suffix)) return `wss://${central}/wss${name.split('.')[0]}`;
  return `wss://${name}/wss`;
}
