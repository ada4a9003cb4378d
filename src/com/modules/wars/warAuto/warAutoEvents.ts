import type { Handler } from '#engine/core/Handler';
import type { m_wars_role_auto_op_toc, p_war_my_team } from '../wars/warsMessages.ts';
import type { WarAutoSetCityVo } from './dialog/WarAutoSetCityDialog2.ts';

export interface WarAutoEvents {
  /** One of the player's teams, and the war in which it is led. */
  OPEN_WARAUTO_SET_CITY_DIALOG: { data: p_war_my_team; war_type: number };
  OPEN_WARAUTO_REBORN_DIALOG: { teamId: number; times: number };
  /** Whether it is that of the war for the throne. */
  OPEN_WAR_AUTO_DIALOG: boolean | null;
  OPEN_WAR_AUTO_LINE_UP_DIALOG: readonly [lineUpType: number, callback: Handler, warType: number];
  OPEN_WAR_ASSEMBLE_LINE_UP_DIALOG: readonly [lineUpType: number, callback: Handler];
  OPEN_WAR_CITY_SELECT_DIALOG: WarAutoSetCityVo;
  /** How often a team is to be revived. */
  SET_WAR_AUTO_REVIVE_NUM: [teamId: number, times: number];
  UPDATE_WAR_AUTO_INFO: null;
  UPDATE_WAR_AUTO_SERVER_STATE: null;
  OPEN_CROSSREALM_WAR_AUTO: null;
  /** A war between servers; by default, the current one. */
  OPEN_CSGD_WAR_AUTO: number | null;
  OPEN_CSGD_WAR_AUTO_FAMILY_LIST_DIALOG: null;
  /** The ids of the chosen legions. */
  CHANGE_CSGD_WAR_AUTO_FAMILY_SELECT: [familyIds: readonly number[]];
  /** The city that the player has chosen for a place in a team's orders. */
  SELECT_CSGD_AUTO_CITY_ITEM: WarAutoSetCityVo;
  UPDATE_CSGD_WAR_AUTO_SAVE: m_wars_role_auto_op_toc;
}
