/*
 * Turns lists of goods into a share of a hero's power. Each score gathers attributes into one flat
 * list and leaves the weighing to powerOfAttributes. The scores for equipment and mounts take raw
 * records, make goods of them and drop those of another sort, so a mixed list may be passed in.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_goods } from '#core/net/sharedRecords';
import { powerOfAttributes } from '#modules/heroes/hero/heroPower';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { ForgeLevels } from '#modules/items/goods/ForgeLevels';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { carveSuitAttributes } from './carvings.ts';

const { instance: attributes } = FightAttrMgr;

/** How much equipment that is worn together adds to a hero's power, without its stars and enchantments. */
export function getEquipScore(goods: readonly p_goods[]): number {
  const pieces = goods.map((one) => GoodsVO.GetVoByGoods(one)).filter(({ IsEquip }) => IsEquip);
  const own = pieces.flatMap((piece) => [...piece.GetSumAttr(), ...piece.getEquipStengthAttr(ForgeLevels.TYPE_CARVE)]);
  const ofSuits = attributes.parseAttrVoList(activeSuitRows(pieces));
  return powerOfAttributes([...own, ...carveSuitAttributes(pieces), ...ofSuits]);
}

/**
 * Collects the rows of all suits that have enough pieces. A suit_id of 0 means no suit and is
 * dropped.
 */
function activeSuitRows(pieces: readonly GoodsVO[]): object[] {
  const suits = pieces.map(({ item }) => item.suit_id).filter((suit) => suit > 0);
  // The set visits each suit once; otherwise three pieces of a suit would count its rows three
  // times.
  return [...new Set(suits)].flatMap((suit) => {
    const worn = suits.filter((other) => other === suit).length;
    // Lower steps stay active beside higher ones: with three pieces worn, the rows for 2 and 3
    // both count and the row for 4 doesn't. A suit without rows adds nothing.
    return (ConfigManager.cfg_suit_attr_Cache.get(suit) ?? []).filter(({ num }) => num <= worn);
  });
}

/** How much mounts add to a hero's power, by their stars and levels. */
export function getRideScore(goods: readonly p_goods[]): number {
  const mounts = goods.map((one) => GoodsVO.GetVoByGoods(one)).filter(({ IsRide }) => IsRide);
  return powerOfAttributes(
    mounts.flatMap(({ typeId, star, strength }) => [
      ...attributes.parseAttrVo(ConfigManager.getRideStar(typeId, star)),
      ...attributes.parseAttrVo(ConfigManager.getRideUpdate(typeId, star, strength)),
    ]),
  );
}

/** How much war souls add to a hero's power. */
export const getSoulScore = (souls: readonly { readonly getEquipBaseAttr: readonly FightAttrVO[] }[]): number =>
  powerOfAttributes(souls.flatMap((soul) => soul.getEquipBaseAttr));
