/*
 * Adds up what the mount's levels, stars and refined gear places have cost and returns it as
 * goods, one entry for each type.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell, numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { gearPlaces, RideDataCenter } from './RideDataCenter.ts';

/** What training a mount has taken, which its rebirth gives back. */
export function rebirthGains(mount: GoodsVO): GoodsVO[] {
  const { typeId, star, strength } = mount;
  const rides = RideDataCenter.instance;
  // The levels are looked up at the mount's present star, and one without a config row adds 0.
  const exp = numbersFrom(1, strength - 1).reduce(
    (sum, level) => sum + (ConfigManager.getRideUpdate(typeId, star, level)?.need_exp ?? 0),
    0,
  );
  const stars = numbersFrom(0, star - 1).flatMap((one) => {
    const row = ConfigManager.getRideStar(typeId, one);
    return [row?.cost_item_1, row?.cost_item_2];
  });
  const refined = gearPlaces.flatMap((place) =>
    numbersFrom(0, rides.getHunlianPosLv(mount, place) - 1).flatMap((level) => {
      const row = rides.CheckHunlianPosItemCfg(typeId, place, level);
      return [row?.cost_1, row?.cost_2];
    }),
  );
  // Experience is entered only above 0, so an untrained mount doesn't get an entry of none.
  const sums = new Map<number, number>(exp > 0 ? [[ItemConst.COST_RIDE_EXP, exp]] : []);
  for (const cell of [...stars, ...refined]) {
    const cost = goodsCell(cell);
    // Empty cost cells are skipped and equal types are merged: 10 and 20 of one type become a
    // single entry of 30.
    if (cost) sums.set(cost.typeId, (sums.get(cost.typeId) ?? 0) + cost.num);
  }
  return [...sums].sort(([a], [b]) => a - b).map(([type, num]) => GoodsVO.GetVoByTypeId(type, num));
}
