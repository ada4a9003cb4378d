import { GlobalConfig } from '#core/GlobalConfig';
import type { ServerRecord } from '#modules/start/login/LoginRecord';
import { SelectServerDataCenter } from '#modules/start/login/SelectServerDataCenter';

const { STATE_MAINTAIN, STATE_WILL_OPEN, stateColorArr } = SelectServerDataCenter;

/** The lamp of a server's state. */
export const lampOf = ({ status }: ServerRecord) => `login/status_${stateColorArr[status] ?? 0}.png`;

/** Why nobody can play on the server now; null when everybody can. */
export function reasonForClosed({ status }: ServerRecord): string | null {
  const { server_maintain_str: reason } = GlobalConfig;
  if (status === STATE_MAINTAIN) return reason || '服务器维护中';
  return status === STATE_WILL_OPEN ? reason || '服务器尚未开启' : null;
}
