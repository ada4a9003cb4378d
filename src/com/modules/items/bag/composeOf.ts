import { TipsUtil } from '#ui/tips/TipsUtil';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { GoodsManager } from './GoodsManager.ts';

/** Makes so many items out of pieces. Returns false, with a word to the player, where there aren't enough for one. */
export function composeOf(pieces: GoodsVO, count: number, most: number): boolean {
  if (most <= 0) {
    TipsUtil.showTips('合成材料不足');
    return false;
  }
  GoodsManager.instance.m_item_compose_tos_req(pieces.oid, count);
  return true;
}
