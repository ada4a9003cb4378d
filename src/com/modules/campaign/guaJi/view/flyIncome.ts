import { ItemConst } from '#core/constants/ItemConst';
import { ArrayUtil } from '#core/util/ArrayUtil';
import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { flyItems } from '#modules/items/goods/flyItems';

const kinds = [ItemConst.COST_EXP, ItemConst.COST_HERO_EXP, ItemConst.COST_SILVER, ItemConst.COST_TRIVAL];
const count = 10;

/** What a beaten enemy drops: icons that scatter around him and fly to the box. */
export function flyIncome(screen: Sprite, from: Point, to: Point): void {
  const dropped = Array.from({ length: count }, () => ArrayUtil.anyOf(kinds)!);
  flyItems(screen, dropped, from, to);
}
