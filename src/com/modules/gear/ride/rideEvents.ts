import type { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import type { p_kv } from '#core/net/sharedRecords';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { RideParam } from './dialog/RideDialog.ts';
import type { RideSkillItemVo } from './RideSkillItemVo.ts';
import type { m_ride_stable_info_toc, m_ride_tujian_active_toc } from './rideMessages.ts';
import type { RideSelectColorVo } from './view/RideUpdatePingZhiItem.ts';

export interface RideEvents {
  /** The qualities that are ticked already. Wrapped, as the bus spreads lists. */
  OPEN_RIDE_COLOR_DIALOG: readonly [qualities: readonly number[]];
  OPEN_RIDE_DIALOG: RideParam;
  OPEN_RIDE_LIANHUA_DIALOG: null;
  OPEN_RIDE_RECYCLE_DIALOG: null;
  OPEN_RIDE_SKILL_DETAIL_DIALOG: RideSkillItemVo;
  OPEN_RIDE_SKILL_LIST_DIALOG: null;
  OPEN_RIDE_SKILL_SHOW_DIALOG: null;
  /** By their ids. Wrapped, as the bus spreads lists. */
  OPEN_RIDE_SKILL_SUCCESS_DIALOG: readonly [skills: readonly p_kv[]];
  OPEN_RIDE_STABLE_DIALOG: null;
  OPEN_RIDE_TAB: number;
  OPEN_RIDE_TRAIN_CHOOSE_DIALOG: null;
  OPEN_RIDE_TRAIN_DIALOG: PanelLink | null;
  OPEN_RIDE_TRAIN_SPEED_DIALOG: null;
  OPEN_RIDE_TUJIAN_ACTIVE_SUCCESS_DIALOG: m_ride_tujian_active_toc;
  OPEN_RIDE_TUJIAN_DIALOG: PanelLink | null;
  /** The id of a row of the book. */
  OPEN_RIDE_TUJIAN_LEVEL_ACTIVE_DIALOG: number;
  /** The bond of mounts. */
  OPEN_RIDE_TUJIAN_LEVEL_ATTR_DIALOG: number;
  OPEN_RIDE_TUJIAN_LEVEL_DIALOG: PanelLink | null;
  /** The id of a row of the book. */
  OPEN_RIDE_TUJIAN_SKILL_SHOW_DIALOG: number;
  OPEN_RIDE_TUJIAN_STAR_ATTR_DIALOG: StarRow;
  OPEN_RIDE_TUJIAN_STAR_DIALOG: null;
  RIDE_EQUIP_SELECT_COLOR_DATA: readonly [qualities: readonly RideSelectColorVo[]];
  RIDE_INFO_CHANGE_RIDE: GoodsVO;
  RIDE_INFO_UPDATE_SUCCESS: null;
  RIDE_STABLE_UPDATE: m_ride_stable_info_toc;
  /** The kind of training. */
  RIDE_UPDATE_FAILED: number;
  /** The kind of training. */
  RIDE_UPDATE_SUCCESS: number;
  RIDE_UPDATE_TUJIAN_INFO: null;
}

export type StarRow = ConfigManager.cfg_ride_tujian_star;
