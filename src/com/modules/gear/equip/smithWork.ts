import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { p_goods } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';

/** What the smith has done to a piece. What belongs together goes together. */
const works = [
  ['strength', 'strength_cost'],
  ['refine', 'exp'],
  ['carve'],
  ['enchant'],
  ['star', 'other_vals'],
] as const;

const qualityOf = ({ type_id }: p_goods) => ConfigManager.cfg_itemCache.get(type_id)?.color ?? 0;

/** The smith's work passes to what takes a piece's place, where it is the better one: nobody becomes weaker by better iron. */
export function passOn(former: p_goods, piece: p_goods): void {
  if (!ItemConst.isEquip(piece.kind) || qualityOf(piece) < qualityOf(former)) return;
  for (const [level, ...rest] of works) {
    if (former[level] <= piece[level]) continue;
    for (const field of [level, ...rest]) {
      const mine = { [field]: piece[field] };
      Object.assign(piece, { [field]: former[field] });
      Object.assign(former, mine);
    }
  }
}

/** A piece as it will be when it has taken the place of what is worn now. */
export function inPlaceOf(worn: GoodsVO, piece: GoodsVO): GoodsVO {
  const next = new p_goods(piece.goods);
  passOn(new p_goods(worn.goods), next);
  return GoodsVO.GetVoByGoods(next);
}
