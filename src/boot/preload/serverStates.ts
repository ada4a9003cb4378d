import { GlobalConfig } from '#core/GlobalConfig';
import { LoginDataCenter } from '#modules/start/login/LoginDataCenter';
import type { ServerRecord } from '#modules/start/login/LoginRecord';
import { SelectServerDataCenter } from '#modules/start/login/SelectServerDataCenter';
import { parseServerList } from './serverList.ts';

const { STATE_MAINTAIN, STATE_WILL_OPEN, stateColorArr } = SelectServerDataCenter;

/** The game servers of a list in the states that players see; none when it can't be read. */
export function serversIn(body: Uint8Array): readonly ServerRecord[] {
  const servers = parseServerList(body)?.list ?? [];
  LoginDataCenter.SortServerList(servers);
  return servers;
}

/** The lamp of a server's state. */
export const lampOf = ({ status }: ServerRecord) => `login/status_${stateColorArr[status] ?? 0}.png`;

/** Why nobody can play on the server now; null when everybody can. */
export function reasonForClosed({ status }: ServerRecord): string | null {
  const { server_maintain_str: reason } = GlobalConfig;
  if (status === STATE_MAINTAIN) return reason || '服务器维护中';
  return status === STATE_WILL_OPEN ? reason || '服务器尚未开启' : null;
}
