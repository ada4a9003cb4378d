/** A privilege that a player buys once and for all. */
export class ForeverPrivilegeVo {
  // Ids in cfg_forever_privilege that code names.
  static readonly FOREVER_PRIVILEG_HERO = 1;
  static readonly FOREVER_PRIVILEG_FAMILY = 2;
  static readonly FOREVER_PRIVILEG_ARENA = 3;
  static readonly FOREVER_PRIVILEG_MYSTERY = 4;
  static readonly FOREVER_PRIVILEG_TREASURE = 7;
}
