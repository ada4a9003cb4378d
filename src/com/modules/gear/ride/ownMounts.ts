/*
 * Gives the player's mounts as two separate lists, ridden and in the bag, asking the managers anew
 * on every call.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

export const riddenMounts = (): GoodsVO[] => HeroEquipManager.instance.getAllRide();

export const bagMounts = (): GoodsVO[] => GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_RIDE);
