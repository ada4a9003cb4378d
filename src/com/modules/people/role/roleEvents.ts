/*
 * Maps the names of the role's events to the type of what comes with them, where null means that
 * nothing does.
 */
import type { LevelUp } from './dialog/LevelUpRewardDialog.ts';
import type { HeroToShow } from './shownHero.ts';

export interface RoleEvents {
  /**
   * From here to `ATTR_CHANGE_ZHAN_GONG` the events say only that an amount is different.
   * Listeners read the new one from where it is kept, as with `DataCenter.myGold`, so it must be
   * stored before the event is raised.
   */
  ATTR_CHANGE_ACTIVE_POINT: null;
  ATTR_CHANGE_EQUIPS_JINGLIAN: null;
  ATTR_CHANGE_EXP: null;
  ATTR_CHANGE_FAMILY_ACTIVE: null;
  ATTR_CHANGE_FAMILY_CONTRIB: null;
  ATTR_CHANGE_FORGE: null;
  ATTR_CHANGE_FORGING_STONE: null;
  ATTR_CHANGE_FRIEND_POINT: null;
  ATTR_CHANGE_GOLD: null;
  ATTR_CHANGE_GOLD_BIND: null;
  ATTR_CHANGE_GONG_XUN: null;
  ATTR_CHANGE_HERO_EXP: null;
  ATTR_CHANGE_HERO_SOUL: null;
  ATTR_CHANGE_HONOR: null;
  ATTR_CHANGE_HUFU: null;
  ATTR_CHANGE_HUNT_SCORE: null;
  ATTR_CHANGE_MAX_POWER: null;
  ATTR_CHANGE_NAME: null;
  ATTR_CHANGE_PAY_COUNT: null;
  ATTR_CHANGE_PAY_MONEY: null;
  ATTR_CHANGE_POWER: null;
  ATTR_CHANGE_PRESTIGE: null;
  ATTR_CHANGE_PVP_GRADE: null;
  ATTR_CHANGE_REAL_PAY_MONEY: null;
  ATTR_CHANGE_RIDE_SCORE: null;
  ATTR_CHANGE_SECRET_SCORE: null;
  ATTR_CHANGE_SILVER: null;
  ATTR_CHANGE_STATUS: null;
  ATTR_CHANGE_TRAVEL_SCORE: null;
  ATTR_CHANGE_TUJIAN_SCORE: null;
  ATTR_CHANGE_VIP_SCORE: null;
  ATTR_CHANGE_WAR_CITY_COIN: null;
  ATTR_CHANGE_ZHAN_GONG: null;
  /** The currency's item type. */
  ROLE_CURRENCY_CHANGE: number;
  UPDATE_ROLE_CHAT_SKIN: null;
  OPEN_LEVEL_UP_REWARD_DIALOG: LevelUp;
  OPEN_RENAME_DIALOG: null;
  /** The tab to show. */
  OPEN_ROLE_HEAD_DIALOG: number | null;
  OPEN_ROLE_INFO_DIALOG: null;
  /**
   * An entry of another player's list brings its owner's level along. A bare hero record is
   * accepted too, but then `shownHeroOf` gives 0 as the role's level.
   */
  OPEN_ROLE_OTHER_HERO_INFO_DIALOG: HeroToShow;
  OPEN_ROLE_OTHER_INFO_DIALOG: { hero_id: number; server_key?: number; match_type?: number } | null;
  CLOSE_ROLE_RENAME_DIALOG: null;
  UPDATE_ROLE_HEAD: null;
  UPDATE_ROLE_HEAD_FRAME: null;
  UPDATE_ROLE_RENAME_INFO: null;
  UPDATE_ROLE_TILE_INFO: null;
  /** Null where the level hasn't risen, but is only known anew. */
  LEVEL_UP: { old_level: number; new_level: number } | null;
}
