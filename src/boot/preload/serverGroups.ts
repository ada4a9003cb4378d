import type { ServerRecord } from '#modules/start/login/LoginRecord';

export interface ServerGroup {
  label: string;
  servers: readonly ServerRecord[];
  /** Its rows tell the level of the account's role. */
  hasRoles?: boolean;
}

const groupSize = 50;
const recommendedCount = 7;

/** The tabs of the server list: recommended ones, those with roles of the account, then all by their numbers. */
export function groupServers(servers: readonly ServerRecord[], roles: ReadonlyMap<string, number>): ServerGroup[] {
  const withRole = servers.filter(({ serverId }) => roles.has(String(serverId)));
  return [
    { label: '推荐服务器', servers: servers.slice(0, recommendedCount) },
    { label: '已有角色', servers: withRole, hasRoles: true },
    ...rangesOf(servers),
  ];
}

/** The list begins with the newest, so numbers count from its end. What doesn't fill a group comes first. */
function rangesOf(servers: readonly ServerRecord[]): ServerGroup[] {
  const groups: ServerGroup[] = [];
  const { length } = servers;
  let start = 0;
  let end = length > groupSize ? length % groupSize || groupSize : length;
  while (start < length) {
    groups.push({ label: `${length - end + 1}—${length - start}服`, servers: servers.slice(start, end) });
    start = end;
    end += groupSize;
  }
  return groups;
}
