/** What the dialog of game servers shows: the list as it came, and the account's roles. */
export class SelectServerDataCenter {
  static readonly STATE_MAINTAIN = 1;
  static readonly STATE_WILL_OPEN = 2;
  static readonly STATE_NORMAL = 3;
  static readonly STATE_NEW = 4;
  static readonly STATE_RECOMMEND = 5;
  static readonly STATE_OLD = 6;

  /** The lamp of each state: 0 free, 1 maintenance, 2 opens soon, 3 crowded. */
  static readonly stateColorArr: readonly number[] = [0, 1, 2, 0, 0, 0, 3];

  static instance = new SelectServerDataCenter();

  /** The level of the account's role by the server's id. */
  roleList = new Map<string, number>();
  /** The server list as it came, read anew each time the dialog opens. */
  listData: Uint8Array | null = null;

  static reset(): void {
    SelectServerDataCenter.instance = new SelectServerDataCenter();
  }
}
