import type { p_kv } from '#core/net/sharedRecords';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { ChartTarget } from './dialog/ZhenTuUpdateDialog.ts';

export interface ZhenTuEvents {
  OPEN_ZHEN_TU_ATTR_TIPS_SINGLE_DIALOG: readonly [attributes: readonly FightAttrVO[]];
  OPEN_ZHEN_TU_COMPOSE_DIALOG: GoodsVO;
  OPEN_ZHEN_TU_DIALOG: ChartParam | null;
  /** The id of an entry. */
  OPEN_ZHEN_TU_MISSION_ATTR_DIALOG: number;
  OPEN_ZHEN_TU_PATH_DIALOG: GoodsVO;
  OPEN_ZHEN_TU_SKILL_SHOW_DIALOG: p_kv;
  OPEN_ZHEN_TU_SKILL_UPDATE_DIALOG: p_kv;
  /** A skill with its new level. */
  OPEN_ZHEN_TU_SKILL_UPDATE_SUCCESS_DIALOG: p_kv;
  OPEN_ZHEN_TU_UPDATE_DIALOG: ChartTarget;
  UPDATE_ZHEN_TU_INFO: null;
}

export interface ChartParam {
  /** The tab to begin with; both mean the same. */
  readonly subType?: number;
  readonly child_id?: number;
}
