/*
 * Ties the names of two goods events to what each carries.
 */
import type { GoodsTipParam } from './GoodsTipsBtnVo.ts';

export interface GoodsEvents {
  REQUEST_COMPOSE_GOODS_GEM: null;
  GOODS_BOX_PREVIEW_DIALOG: GoodsTipParam;
}
