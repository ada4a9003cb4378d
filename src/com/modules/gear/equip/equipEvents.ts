import type { PanelLink } from '#core/EventData';
import type { p_hero } from '#core/net/sharedRecords';
import type { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { ItemStack } from '#ui/dialogs/DialogOpeners';
import type { WearParameter } from './dialog/EquipLoadDialog.ts';
import type { EquipSelectColorVo } from './EquipSelectColorVo.ts';

export interface EquipEvents {
  OPEN_EQUIP_BATCH_RECYC_DIALOG: null;
  OPEN_EQUIP_COMPOSE_TIPS_DIALOG: GainParameter;
  OPEN_EQUIP_COMPOUND_BATCH_DIALOG: GoodsVO;
  OPEN_EQUIP_COMPOUND_DIALOG: { item_id?: number };
  OPEN_EQUIP_DIALOG: PanelLink | null;
  OPEN_EQUIP_JUEXING_DIALOG: null;
  OPEN_EQUIP_LOAD_DIALOG: WearParameter;
  OPEN_EQUIP_NOT_UP_LOAD_DIALOG: p_hero;
  /** The id of a tab, by itself or in a link. */
  OPEN_EQUIP_RECYCLE_DIALOG: number | PanelLink | null;
  /** What the selection is for. */
  OPEN_EQUIP_RECYCLE_PING_ZHI_DIALOG: number | null;
  OPEN_HERO_RECYCLE_PING_ZHI_DIALOG: null;
  OPEN_EQUIP_RECYC_NEW_DIALOG: null;
  OPEN_EQUIP_SELECT_DIALOG: SelectParameter;
  OPEN_SMITHY_DIALOG: PanelLink | null;
  EQUIP_DECOMPOSE_JIAN_UPDATE: null;
  EQUIP_DECOMPOSE_TOC: null;
  EQUIP_SELECT_COLOR_DATA: readonly [readonly EquipSelectColorVo[]];
  EQUIP_SELECT_FEIJIE: null;
  EQUIP_SELECT_RECYCLE_DATA: null;
  LOAD_EQUIP: GoodsVO;
  /** The tab to show; by default the first. */
  SKIP_TAB_HERO_INFO_DIALOG: number | null;
  OPEN_EQUIP_RETURN_DIALOG: EquipReturnGoodsVo;
  OPEN_CROSSREALM_WAR_EQUIP_BAG_DIALOG: null;
  OPEN_EQUIP_RIDE_DIALOG: PanelLink | null;
  OPEN_RIDE_ONE_DIALOG: null;
}

export interface GainParameter {
  readonly goods: readonly GoodsVO[];
  /** How the equipment was won. */
  readonly get_type: number;
  /** A privilege that has spared the player a cost, or would have. */
  readonly privilege_id?: number;
  readonly privilege_cost?: readonly ItemStack[] | null;
  /** What the equipment was won for, in words. */
  readonly occasion?: string;
}

/** What may be selected, and how much of it; a number alone is the type. */
export type SelectParameter = number | { readonly bigType?: number; readonly max: number };
