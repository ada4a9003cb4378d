import type { cfg_wars_city } from '#core/config/tables/war';
import type { Sprite } from '#engine/display/Sprite';
import type {
  m_wars_city_troop_toc,
  m_wars_deploy_toc,
  m_wars_deploy_view_toc,
  m_wars_family_camp_sm_toc,
  m_wars_logs_share_toc,
  m_wars_operate_toc,
  m_wars_team_info_toc,
  m_wars_update_city_toc,
  p_war_march,
  p_war_my_team,
  p_war_role_team,
} from './warsMessages.ts';

export interface WarsEvents {
  HIDE_BOTTOM_LAYER: readonly [isWanted: boolean, screen: Sprite];
  /** Opens the editor for one of the player's teams, by its place from 0. */
  EDIT_WAR_TEAM: [warType: number, place: number];
  OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG: null;
  UPDATE_FAMILY_CITY_LIST: null;
  OPEN_WAR_CITY_FIGHT_INFO_DIALOG: m_wars_city_troop_toc;
  /** The city whose battlefield is to be seen. */
  OPEN_WAR_FIGHT_DIALOG: { city_id: number; war_type: number; isStaged?: boolean };
  /** The city whose fallen teams are revived; 0 for all. */
  OPEN_WAR_HERO_FU_HUO_DIALOG: { cityid: number; wartype: number };
  OPEN_WAR_ROLE_INFO_DIALOG: p_war_march;
  /** The two armies of a duel. */
  OPEN_WAR_ROLE_VS_DIALOG: [left: p_war_march, right: p_war_march];
  /** `type`: one of the orders in `WarCodes`, or a place of the rally that is being prepared. */
  OPEN_WAR_TROOPS_LIST_DIALOG: { type: number; city_id: number; war_type?: number };
  OPEN_WAR_TROOPS_RETIRE_DIALOG: Team;
  /** A war type. */
  OPEN_WAR_WORLD_FIGHT_LOGS_DIALOG: number;
  /** The war's match type. */
  OPEN_WAR_WORLD_PK_LOGS_DIALOG: number;
  OPEN_WAR_WORLD_SHARE_PK_LOGS_DIALOG: m_wars_logs_share_toc;
  M_WARS_CAMP_SM_LIST: m_wars_family_camp_sm_toc;
  M_WAR_CITY_INFO_SM: m_wars_update_city_toc;
  M_WAR_DEPLOY: m_wars_deploy_toc;
  M_WAR_DEPLOY_VIEW: m_wars_deploy_view_toc;
  M_WAR_FAMILY_CITY_TOC: null;
  M_WAR_FAMILY_LIST: null;
  M_WAR_OPERATE_TOC: m_wars_operate_toc;
  M_WAR_ROLE_TEAM_SINGLE: p_war_role_team;
  /** A place of the rally that is being prepared, and the team for it. */
  SET_ASSEMBLE_TEAM: [place: number, teamId: number];
  /** A city of the war's map was tapped. */
  SHOW_WAR_CITY_MENU: cfg_wars_city;
  UPDATE_WAR_WORLD_LOGS_DIALOG: null;
  UPDATE_WAR_WORLD_LOGS_INFO_DIALOG: null;
  WARS_WALK_LIST: null;
  WAR_ARMY_NUMBER_GUIDE: [attackers: number, defenders: number];
  /** The war whose teams exchange heroes. */
  WAR_EXCHANGE_DIALOG: number;
  /** The battle rests for the nth time: the guide has something to explain. */
  WAR_GUIDE_STOP: number;
  WAR_ROLE_TEAM_INFO_TOC: m_wars_team_info_toc;
  WAR_ROLE_TEAM_UPDATE: null;
  CSGD_WAR_FIGHT_TIPS_UPDATE: null;
  /** The battle goes on; with a number, it is over at once. */
  WAR_NEXT_GUIDE: number | null;
  /** Which of the three staged battles begins. */
  WAR_START_GUIDE: number;
}

export interface Team {
  data: p_war_my_team;
  war_type: number;
}
