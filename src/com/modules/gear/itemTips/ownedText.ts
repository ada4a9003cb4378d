import type { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { riddenMounts } from '../ride/ownMounts.ts';

/**
 * How many of an item the player has; nothing for the points of a day's missions, which fill their bars and nobody's bag.
 * Mounts that his heroes ride are his, too, although they aren't in the bag.
 */
export function ownedText(item: ConfigManager.cfg_item): string {
  if (item.type_id === GameConst.ITEM_TYPE_DAILY_MISSION_SCORE) return '';
  const ridden = riddenMounts().filter(({ typeId }) => typeId === item.type_id).length;
  return `拥有：${MoneyTransformUtil.MoneyFormat(GoodsManager.instance.GetGoodsNumByItem(item) + ridden)}`;
}
