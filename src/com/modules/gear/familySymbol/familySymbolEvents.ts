import type { ConfigManager } from '#core/config/ConfigManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

export interface FamilySymbolEvents {
  /** To compose the gem that was chosen in the bag. */
  REQUEST_COMPOSE_GOODS_GEM: null;
  /** To compose the gem that is set in a weapon. */
  REQUEST_COMPOSE_GOODS_GEM2: null;
  REQUEST_EQUIP_GOODS_GEM: null;
  REQUEST_REPLACE_GEM: null;
  /** The kind of symbol. */
  OPEN_FAMILY_SYMBOL_ATTR_DIALOG: number;
  OPEN_FAMILY_SYMBOL_DIALOG: SymbolParam | null;
  OPEN_FAMILY_SYMBOL_GEM_BAG_DIALOG: null;
  /** The slot. */
  OPEN_FAMILY_SYMBOL_GEM_DIALOG: number;
  OPEN_FAMILY_SYMBOL_MAKE_DIALOG: null;
  OPEN_FAMILY_SYMBOL_ONE_COMPOSE_DIALOG: number | null;
  OPEN_FAMILY_SYMBOL_CHANCE_DIALOG: ConfigManager.cfg_bingfu_make;
  OPEN_FAMILY_SYMBOL_SHIFT_DIALOG: Roll;
  /** The kind of symbol. */
  OPEN_FAMILY_SYMBOL_STAR_UP_DIALOG: number;
  /** The kind of symbol. */
  OPEN_FAMILY_SYMBOL_TALENT_DIALOG: number;
  OPEN_SYMBOL_COMPOSE_DIALOG: GemParam;
  GET_SYMBOL_SHIFT: Roll;
  REQUEST_SYMBOL_GEM_CHANGE: GoodsVO;
  REQUEST_UNLOAD_SYMBOL_GEM: null;
  UPDATE_SYMBOL_BREED_INFO: null;
  UPDATE_SYMBOL_TAB_INFO: null;
}

export interface GemParam {
  readonly vo: GoodsVO;
  /** 1 for a gem of the bag, 2 for one in its setting. */
  readonly tp: number;
}

export interface SymbolParam {
  child_id?: number;
  /** The kind of legion weapon to show. */
  grandchildId?: number;
  /** The link of the screen to go back to. */
  from?: string;
}

export interface Roll {
  readonly kind_id: number;
  readonly uid_list: readonly number[];
}
