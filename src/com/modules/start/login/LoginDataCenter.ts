import { storage } from '#engine/io/Storage';
import type { LoginRecord, ServerRecord } from './LoginRecord.ts';
import { SelectServerDataCenter } from './SelectServerDataCenter.ts';

const longestHistory = 10;

/** The game servers to choose from, and who has logged in on this device. */
export class LoginDataCenter {
  static readonly KEY_LOGIN_HISTORY = 'loginHistory';
  static instance = new LoginDataCenter();

  private servers: readonly ServerRecord[] = [];

  static reset(): void {
    LoginDataCenter.instance = new LoginDataCenter();
  }

  get serverList(): readonly ServerRecord[] {
    return this.servers;
  }

  set serverList(value: readonly ServerRecord[]) {
    LoginDataCenter.SortServerList(value);
    this.servers = value;
  }

  /** The list begins with the newest: normal servers are called new, recommended or old by their place. */
  static SortServerList(servers: readonly ServerRecord[] | null): void {
    const { STATE_NORMAL, STATE_NEW, STATE_RECOMMEND, STATE_OLD } = SelectServerDataCenter;
    servers?.forEach((server, place) => {
      if (Number(server.status) !== STATE_NORMAL) return;
      server.status = place === 0 ? STATE_NEW : place <= 6 ? STATE_RECOMMEND : STATE_OLD;
    });
  }

  /** The newest login first, one of each account. */
  static saveLoginHistory(login: LoginRecord): void {
    const others = (LoginDataCenter.getLoginHistory() ?? []).filter(({ account }) => account !== login.account);
    storage.setJSON(LoginDataCenter.KEY_LOGIN_HISTORY, [login, ...others].slice(0, longestHistory));
  }

  static getLoginHistory(): LoginRecord[] | null {
    const stored = storage.getJSON(LoginDataCenter.KEY_LOGIN_HISTORY);
    return Array.isArray(stored) ? stored : null;
  }
}
