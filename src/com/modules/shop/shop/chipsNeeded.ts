import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { shopHooks } from './shopHooks.ts';

/** How many chips make the next piece or star; 0 after the last star, and null for items that aren't chips. */
export function chipsNeeded({ kind, typeId, need_num }: GoodsVO): number | null {
  if (ConfigManager.cfg_hero_base_chipIdCache.has(typeId)) return heroChipsNeeded(typeId);
  if (kind === ItemConst.ITEM_KIND_EQUIP_CHIP) return need_num;
  return ItemConst.isSweaponChipId(typeId) ? (shopHooks.chipsToNextStar(typeId) ?? 0) : null;
}

/** Divine weapons can't be had whole yet, only by their chips. */
export const isWholeWeapon = ({ kind, typeId }: GoodsVO): boolean =>
  kind === ItemConst.ITEM_KING_SWEAPON && !ItemConst.isSweaponChipId(typeId);

/** The chips that make the hero, or if the player has him, his next star; 0 after the last one. */
export function heroChipsNeeded(chipType: number): number {
  const hero = ConfigManager.cfg_hero_base_chipIdCache.get(chipType);
  if (!hero) return 0;
  const owned = shopHooks.heroes.getHeroByTypeId(hero.type_id);
  if (!owned) return hero.compose_chip_num;
  if (owned.star >= hero.max_star) return 0;
  return goodsCell(ConfigManager.getCfgHeroStar2(hero.type_id, owned.star)?.cost_chip_1 ?? '')?.num ?? 0;
}
