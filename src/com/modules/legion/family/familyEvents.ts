/*
 * Gives the name of each legion event the type of the data that goes with it, so that whoever
 * raises an event and whoever hears it are held to the same shape. `null` marks an event that
 * carries nothing.
 */
import type { PanelLink } from '#core/EventData';
import type { Point } from '#engine/geom/Point';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { RankVO } from '#modules/people/rank/RankVO';
import type { FamilyMemberItemVO } from './FamilyMemberItemVO.ts';
import type { m_family_info_toc } from './familyMessages.ts';
import type { FamilyListParam } from './view/FamilyListItem.ts';

export interface FamilyEvents {
  OPEN_LETTERL_SEND_PANEL: null;
  UPDATE_JUNLING_NOTICE: null;
  OPEN_FAMILY_ALERT_DIALOG: { type: number };
  OPEN_FAMILY_APPLY_LIST_DIALOG: null;
  OPEN_FAMILY_BUILD_LV_UP_DIALOG: { buildType: number };
  OPEN_FAMILY_HALL_DIALOG: null;
  OPEN_FAMILY_LOG_DIALOG: null;
  OPEN_FAMILY_MANAGER_VIEW: { pos: Point; vo: FamilyMemberItemVO };
  OPEN_FAMILY_MEMBER_DIALOG: null;
  /**
   * Any of the fields may be missing, so a reader needs a default for `isCross`, and `null` gives
   * no parameters at all.
   */
  OPEN_FAMILY_NOT_JOIN_DIALOG: Partial<FamilyListParam & PanelLink> | null;
  INFO_FAMILY_APPLY_LIST: null;
  INFO_FAMILY_LIST: null;
  INFO_FAMILY_MEMBERS: null;
  JOIN_FAMILY: null;
  LEAVE_FAMILY: null;
  ON_QUIT_FAMILY: null;
  OTHER_FAMILY_INFO: m_family_info_toc;
  /** The building whose level has changed. */
  UPDATE_FAMILY_BUILD_LV: number;
  UPDATE_FAMILY_INFO: null;
  UPDATE_FAMILY_LOG_DIALOG: null;
  UPDATE_FAMILY_MEMBER: null;
  /** The key of the list. */
  OPEN_FAMILY_RANK_DIALOG: number;
  /** The key of the list. */
  REQUEST_FAMILY_RANKING_TOS: number;
  UPDATE_FAMILY_RANKING_DIALOG: RankVO;
  UPDATE_WAR_FAMILY_INFO: null;
  /**
   * The list of goods is wrapped in a tuple of one, so it is found at index 0.
   */
  CLOSED_COMMON_REWARD_TIP_DIALOG: readonly [readonly GoodsVO[]];
}
