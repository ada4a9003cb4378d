/** A game server as the server list tells of it. */
export interface ServerRecord {
  name: string;
  serverId: number;
  ip: string;
  port: string;
  /** Decimal text on the wire; see the states of `SelectServerDataCenter`. */
  status: number;
  /** When it opened, in seconds. */
  time: string;
  clientver: string;
  /** The same in milliseconds. */
  openTime: number;
}

/** Who logged in where: kept on the device as the last login and in the history. */
export interface LoginRecord extends ServerRecord {
  account: string;
  platform: string;
}
