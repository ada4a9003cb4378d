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

  /** Calls normal servers new, recommended or old by their place: the list begins with the newest. */
  static SortServerList(servers: readonly ServerRecord[] | null): void {
    servers?.forEach((server, place) => {
      if (Number(server.status) === SelectServerDataCenter.STATE_NORMAL) server.status = stateByPlace(place);
    });
  }

  /** Puts a login at the head of the history, which keeps one of each account. */
  static saveLoginHistory(login: LoginRecord): void {
    const others = (LoginDataCenter.getLoginHistory() ?? []).filter(({ account }) => account !== login.account);
    storage.setJSON(LoginDataCenter.KEY_LOGIN_HISTORY, [login, ...others].slice(0, longestHistory));
  }

  static getLoginHistory(): LoginRecord[] | null {
    const stored = storage.getJSON(LoginDataCenter.KEY_LOGIN_HISTORY);
    return Array.isArray(stored) ? stored : null;
  }
}

function stateByPlace(place: number): number {
  if (place === 0) return SelectServerDataCenter.STATE_NEW;
  return place <= 6 ? SelectServerDataCenter.STATE_RECOMMEND : SelectServerDataCenter.STATE_OLD;
}
