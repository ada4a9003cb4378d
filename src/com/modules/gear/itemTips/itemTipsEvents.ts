/*
 * Ties the names of events about items, their tips and their dialogs to the type of the data that
 * goes with them. It holds types only, so nothing of it is left when the game runs.
 */
import type { GoodsTipParam, GoodsTipsBtnVo } from '#modules/items/goods/GoodsTipsBtnVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

export interface ItemTipsEvents {
  GOODS_BOX_PREVIEW_DIALOG: GoodsTipParam;
  OPEN_GOODS_CONTRAST_DIALOG: ContrastParam;
  OPEN_GOODS_JUE_XING_DIALOG: GoodsVO;
  OPEN_GOODS_PATH_DIALOG: GoodsVO | null;
  OPEN_GOODS_SELECT_BOX_DIALOG: GoodsTipParam;
  OPEN_GOOD_TIPS: GoodsTipParam;
  OPEN_GO_LINK: GoodsVO;
  GOODS_ITEM_COMPOSE: null;
  GOODS_SALE_UPDATE: null;
  HERO_EQUIP_CHANGE_UPDATE: null;
  ITEM_USE_SUCCEED: [goodsId: number, itemType: number];
  REQUEST_LOAD_EQUIP: { equip: GoodsVO; hero_id: number };
  REQUEST_OPEN_EUQIPLOAD_EQUIP: GoodsVO;
  REQUEST_REPLACE_EQUIP: { goodsId: number; hero_id: number; targer_hero_id: number };
  REQUEST_SELL_GOODS: GoodsVO;
  REQUEST_UN_LOAD_EQUIP: GoodsVO;
  /**
   * The order counts: the item, how many to use, then the type ids of the chosen rewards. Buttons
   * of tips send the first two, while the dialog for boxes of choice also sends a list with the
   * one reward that was picked.
   */
  REQUEST_USE_ITEM: readonly [item: GoodsVO, count?: number, choices?: number[]];
  UPDATE_HERO_KARMA: null;
  REQUEST_LOAD_ROLE_EQUIP: { vo: GoodsVO };
  REQUEST_UNLOAD_ROLE_EQUIP: { vo: GoodsVO };
  OPEN_FAMILY_SYMBOL_MORE_APPRAISE_DIALOG: GoodsVO;
  OPEN_FAMILY_SYMBOL_MORE_SALE_DIALOG: GoodsVO;
  REQUEST_SELL_SYMBOL: null;
  REQUEST_SYMBOL: null;
  REQUEST_SYMBOL_APPRAISE: null;
}

export interface ContrastParam {
  /** The worn piece. */
  vo1: GoodsVO;
  /** The piece to which the buttons belong. */
  vo2: GoodsVO;
  btns?: GoodsTipsBtnVo[] | null;
  zOrder?: number;
}
