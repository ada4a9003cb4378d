/** Numbers on which client and server agree, the same in all wars. */
export class WarCodes {
  // What a legion or a team is told to do with a city.
  static readonly TYPE_NONE = 0;
  static readonly TYPE_ATTACK = 1;
  static readonly TYPE_DEFEND = 2;
  static readonly TYPE_RETREAT = 3;
  /** Calls a team back from the legion's camp. */
  static readonly TYPE_CHEHUI = 4;
  static readonly TYPE_GIVE_UP = 5;
  static readonly TYPE_DECLARE_WAR = 6;
  static readonly TYPE_JIESAN_CAMP = 7;
  /** Sends another member's team away from the camp. */
  static readonly TYPE_QIANSAN = 8;
  static readonly TYPE_JOIN_CAMP = 9;
  static readonly TYPE_SELECT_BLESS = 10;
  static readonly TYPE_FETCH_MISSION_REWARD = 11;
  static readonly TYPE_NOT_NOTICE = 12;

  // What a team does.
  static readonly WAR_TEAM_STATUS_IDLE = 0;
  static readonly WAR_TEAM_STATUS_WALK = 1;
  static readonly WAR_TEAM_STATUS_FIGHT = 2;
  static readonly WAR_TEAM_STATUS_DEAD = 3;
  static readonly WAR_TEAM_STATUS_REST = 4;
  static readonly WAR_TEAM_STATUS_FML_CAMP = 5;
  static readonly WAR_TEAM_STATUS_REVIV = 6;
  /** The server leads the team, and looks for a city that it could attack. */
  static readonly TYPE_AWAIT = 7;

  // What happens to a city.
  static readonly CITY_STATUS_NONE = 0;
  static readonly CITY_STATUS_WAR = 1;
  static readonly CITY_STATUS_AVOID_WAR = 2;
  static readonly CITY_STATUS_XUAN_WAR = 3;
  static readonly CITY_STATUS_AUTO_WAR = 4;

  // The two sides in the fight for a city.
  static readonly SIDE_ATTACK = 1;
  static readonly SIDE_DEFEND = 2;

  // Changes to teams.
  static readonly ROLE_TEAM_OP_ADD = 1;
  static readonly ROLE_TEAM_OP_MDO = 2;
  static readonly ROLE_TEAM_OP_DEL = 3;
  static readonly ROLE_TEAM_OP_EX = 4;
}

/** Which armies a list of marches names. */
export const MarchList = { All: 1, NewAttackers: 2, More: 3 } as const;

/** How the fight for a city has ended: for those who attacked, then for those who held it. */
export const SiegeResult = { Taken: 1, Repelled: 2, Lost: 3, Held: 4 } as const;

/** The two logs of a war: what has happened in it, and the duels between players. */
export const WarLog = { Texts: 1, Duels: 2 } as const;

/** What an entry of `WarLog.Texts` tells. */
export const LogType = { Taken: 1, Kills: 2, Sent: 3, Lost: 4 } as const;

/** The `auto_attack_hour` of a rally that sets out when its leader says so. */
export const byHand = 24;

/** What happens to a legion's armies that gather before a city. */
export enum RallyPhase {
  Waiting = 0,
  Fighting = 1,
  Resting = 2,
}
