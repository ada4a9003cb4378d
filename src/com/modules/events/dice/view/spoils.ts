import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import type { p_dice_hero_equip } from '../../timeActivity/timeActivityMessages.ts';

const { ITEM_KIND_WEAPON, ITEM_KIND_ARMOR, ITEM_KIND_ARMET, ITEM_KIND_SHOES } = ItemConst;

/** What a place of the line-up has room for besides its hero. */
export const equipKinds: readonly number[] = [
  ITEM_KIND_WEAPON,
  ITEM_KIND_ARMOR,
  ITEM_KIND_ARMET,
  ITEM_KIND_SHOES,
  ItemConst.ITEM_KIND_RIDE,
  ItemConst.ITEM_KIND_RIDE_SKILL,
];

/** What is won for the line-up of the board, and nothing else. */
export const isSpoil = ({ kind }: { kind: number }) => kind === ItemConst.KIND_HERO || equipKinds.includes(kind);

/** The item of a kind on a place; the last one counts. */
export function itemOn({ equips }: p_dice_hero_equip, kind: number): ConfigManager.cfg_item | undefined {
  return equips.map((id) => ConfigManager.cfg_itemCache.get(id)).findLast((item) => item?.kind === kind);
}

/** The type of the hero who stands on a place; 0 for nobody. */
export const heroOn = (place: p_dice_hero_equip) => Number(itemOn(place, ItemConst.KIND_HERO)?.prop_value ?? 0);
