import type { PanelLink } from '#core/EventData';
import type { WarTypeVO } from '../wars/WarTypeVO.ts';
import type { m_wars_family_camp_toc } from '../wars/warsMessages.ts';
import type { MapParam, RankParam } from './CsgdWarController.ts';
import type {
  m_csm_war_buff_info_toc,
  m_csm_war_buff_upgrade_toc,
  m_csm_war_end_toc,
  m_csm_war_equip_load_toc,
  m_csm_war_status_toc,
  m_csm_war_totem_active_toc,
} from './csgdWarMessages.ts';

export interface CsgdWarEvents {
  OPEN_CROSSREALM_WAR_FIGHT_TIPS_DIALOG: null;
  OPEN_CROSSREALM_WAR_LOBBY_DIALOG: PanelLink | null;
  /** The war's match type. */
  OPEN_CSGD_WAR_ABDIALOG: number;
  OPEN_CSGD_WAR_END_HINT: m_csm_war_end_toc;
  OPEN_CSGD_WAR_HELP_DIALOG: WarTypeVO | null;
  OPEN_CSGD_WAR_MANOR_WAIVE_DIALOG: null;
  OPEN_CSGD_WAR_RANK_DIALOG: RankParam;
  /** A war type. */
  OPEN_CSGD_WAR_RANK_REWARD_DIALOG: number;
  OPEN_CSGD_WAR_REWARDDOUBLE_DIALOG: null;
  CSGD_WAR_REWARDDOUBLE_CHANGE: null;
  /** A war between servers and its city to show first; by default the current one, and where the player's legion began. */
  OPEN_CSGD_WAR_SCENE_DIALOG: MapParam;
  /** A war type as a link's sub id; without it, the current war. */
  OPEN_CSGD_WAR_SCORE_DIALOG: Partial<PanelLink> | null;
  OPEN_CSGD_WAR_SHOP_GIFT: null;
  OPEN_CSGD_WAR_TEAM_DIALOG: null;
  OPEN_CSGD_WAR_TIME_TIPS_DIALOG: null;
  CROSSREALM_WAR_EQUIP_DECOMPOSE: null;
  CROSSREALM_WAR_UPDATE_EQUIP_INFO: null;
  CROSSREALM_WAR_UPDATE_EQUIP_LOAD: m_csm_war_equip_load_toc;
  CSGD_WAR_FAMILY_CAMP: m_wars_family_camp_toc;
  CSGD_WAR_KILL_FETCH_TOC: null;
  /** A city to be shown on the map of its war; with 0, the map as it opens. */
  MOVE_TO_CSGD_WAR_CITY_EVENT: readonly [cityId: number, warType: number];
  M_CSGD_WAR_BUFF_INFO_TOC: m_csm_war_buff_info_toc;
  M_CSGD_WAR_BUFF_UPGRADE_TOC: m_csm_war_buff_upgrade_toc;
  M_CSGD_WAR_TOTEM_ACTIVE_TOC: m_csm_war_totem_active_toc;
  ON_CSGD_WAR_STATUS_UPDATE: m_csm_war_status_toc;
}
