import type { PanelLink } from '#core/EventData';
import type { p_item, p_war_city } from '#core/net/sharedRecords';
import type {
  m_wars_city_fight_result_toc,
  m_wars_conscription_send_toc,
  m_wars_family_camp_toc,
  p_war_family_team,
} from '../wars/warsMessages.ts';
import type { WarFamilyTitleVO } from './WarFamilyTitleVO.ts';
import type {
  m_war_assemble_list_toc,
  m_war_city_speciality_toc,
  m_war_family_box_info_toc,
  m_war_fight_help_toc,
} from './warMessages.ts';

export interface WarEvents {
  OPEN_FAMILY_CAMP_DIALOG: null;
  OPEN_FAMILY_CAMP_LOCK_INFO_DIALOG: CampArmy;
  OPEN_FAMILY_NOTICE_DIALOG: { readonly cityid: number; readonly war_type: number };
  OPEN_FAMILY_XUAN_ZHAN_DIALOG: null;
  OPEN_FAMILY_ZHEN_BING_DIALOG: { readonly war_type: number } | null;
  /** The place of the drawn box in the list, from 1; -1 for none. */
  M_FAMILY_BOX_LOTTERY: number;
  OPEN_WAR_ASSEMBLE_DIALOG: { city_id: number; op_type: number; war_type: number };
  OPEN_WAR_ATK_DIALOG: { cityid: number; war_type: number };
  OPEN_WAR_CITY_TIP_DIALOG: PanelLink | null;
  /** The city. */
  OPEN_WAR_DECLARE_DIALOG: number;
  /** `child_id`: the red point whose reward the player is after. */
  OPEN_WAR_DIALOG: { child_id?: number } | null;
  OPEN_WAR_DIAO_BING_DIALOG: CampOrder;
  OPEN_WAR_END_DIALOG: m_wars_city_fight_result_toc;
  OPEN_WAR_FAISED_DIALOG: m_war_family_box_info_toc;
  /** The type of the war that is explained; by default the national war. */
  OPEN_WAR_HELP_DIALOG: number | null;
  OPEN_WAR_KILL_DNEMY_DIALOG: null;
  OPEN_WAR_KILL_PREVIEW_DIALOG: null;
  OPEN_WAR_KILL_RANK_DIALOG: null;
  OPEN_WAR_LOCK_AWARD_DIALOG: { readonly rewards: readonly p_item[] };
  /** The city. */
  OPEN_WAR_LOCK_DIALOG: number;
  OPEN_WAR_MANOR_DIALOG: null;
  /** By default the national war. */
  OPEN_WAR_MANOR_INFO_DIALOG: { readonly war_type: number } | null;
  COLSE_WAR_MANOR_INFO_DIALOG: null;
  OPEN_WAR_MANOR_TESHE_DIALOG: null;
  /** A war type; by default the national war. */
  OPEN_WAR_MANOR_WAIVE_DIALOG: number | null;
  OPEN_WAR_POSITION_DIALOG: null;
  OPEN_WAR_POSITION_INFO_DIALOG: WarFamilyTitleVO;
  OPEN_WAR_REN_MIAN_DIALOG: WarFamilyTitleVO;
  OPEN_WAR_TROOPS_DIALOG: null;
  OPEN_WAR_UNIFY_AWARD_DIALOG: null;
  OPEN_WAR_UNIFY_DIALOG: null;
  /** The city to show first; by default the one where the player's legion began. */
  OPEN_WAR_WORLD_SCENE_DIALOG: { city_id?: number } | null;
  DEL_ASSEMBLE_TEAM: null;
  HIDE_WAR_PATH: null;
  GO_TO_WAR: null;
  /** A city of the national war to be shown on its map; without one, the map as it opens. */
  MOVE_TO_WAR_CITY_EVENT: number | null;
  /** Whether another part of the map has just opened. */
  M_WAR_CITY_AREA_TOC: boolean;
  M_WAR_CITY_INFO: p_war_city;
  M_WAR_CONSCRIPTION_SEND_TOC: m_wars_conscription_send_toc;
  M_WAR_FAMILY_CAMP: m_wars_family_camp_toc;
  M_WAR_FAMILY_SET_TITLE: null;
  M_WAR_FAMILY_TITLE_LIST: null;
  /** A place whose reward is to be shown. */
  SHOW_WAR_KILL_RANK_BOX: number;
  UPDATE_WAR_ATK_LIST: null;
  WAR_ASSEMBLE_LIST: m_war_assemble_list_toc;
  WAR_CITY_SPECIALITY_TOC: m_war_city_speciality_toc;
  WAR_FIGHT_HELP_TOC: m_war_fight_help_toc;
  WAR_GUIDE_CHECK: null;
  WAR_KILL_FETCH_TOC: null;
}

export interface CampArmy {
  readonly army: p_war_family_team;
  /** By default the national war. */
  readonly war_type?: number;
}

/** What armies of the camp are to do with a city. */
export interface CampOrder {
  readonly city_id: number;
  readonly op_type: number;
  /** By default the national war. */
  readonly war_type?: number;
}
