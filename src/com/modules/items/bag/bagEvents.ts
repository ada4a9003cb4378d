/*
 * Maps the names of the bag's events to the values they carry.
 */
import type { GoodsVO } from '../goods/GoodsVO.ts';

export interface BagEvents {
  OPEN_BAG_COMPOSE_DIALOG: GoodsVO;
  OPEN_BAG_DIALOG: BagParam | null;
  DELETE_GOODS: GoodsVO;
  GOODS_UPDATE: GoodsVO;
}

export interface BagParam {
  /** The page to show. */
  child_id?: number;
}
