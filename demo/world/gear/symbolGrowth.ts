/*
 * Spends a player's items to strengthen one of the open weapons, within limits of level, star and
 * stage. Charging fills the weapon's attributes up to caps that its star sets; a full charge
 * allows the next star, whose higher caps make room for more charging. Stages grow apart from this
 * and depend only on the player's level and items.
 */
import { ItemConst } from '#core/constants/ItemConst';
import type { p_bingfu } from '#core/net/sharedRecords';
import { FamilySymbolDataCenter } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import { m_bingfu_breed_toc, type m_bingfu_breed_tos } from '#modules/gear/familySymbol/familySymbolMessages';
import type { Answers, Player } from '../../server/World.ts';
import { holds, type Price, pay, shortage } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { capOf, growing, stateOf, weaponOf } from './symbols.ts';

const { SYMBOL_BREED, SYMBOL_BREED_STAR, SYMBOL_STAGE } = ItemConst;
const { KEY_BREED_BREED, KEY_BREED_STAR, KEY_BREED_STAGE } = FamilySymbolDataCenter;

export const highestStage = 9;
export const highestStar = 6;
export const levelForStage = (stage: number) => 8 * stage;
export const levelForStar = (star: number) => 12 * star;

export const stagePrice = (stage: number): Price => [SYMBOL_STAGE, 10 * (stage + 1)];
export const starPrice = (star: number): Price => [SYMBOL_BREED_STAR, 5 * (star + 1)];
export const chargePrice: Price = [SYMBOL_BREED, 2];

/** Charges a weapon, or raises its star or stage. */
export function grow(player: Player, request: m_bingfu_breed_tos): Answers {
  const weapon = weaponOf(player, request.kind_id);
  if (!weapon) return refusal('该兵器尚未开启');
  const { level } = roleOf(player).attr;
  const { stage, star } = weapon;
  const isFull = isCharged(weapon);
  // Payment comes before the change, so a player who is short keeps star and stage as they were.
  // The reply is built last and thus carries the raised weapon.
  const answer = (price: Price, change?: () => void): Answers => {
    const paid = pay(player, [price]);
    if (!paid) return shortage(player, [price]);
    change?.();
    return [...paid, new m_bingfu_breed_toc({ ...request, equip_info: weapon })];
  };
  switch (request.up_type) {
    case KEY_BREED_BREED: {
      if (isFull) return refusal('当前星级充能已满');
      const most = Math.min(10, Math.max(1, request.up_times));
      const priceOf = (times: number): Price => [chargePrice[0], chargePrice[1] * times];
      // Charging alters the weapon before `answer` takes the payment, so the price of all wanted
      // rounds must be in hand first. Ten rounds need 20 items here, though a weapon that is full
      // after four costs only 8.
      if (!holds(player, priceOf(most))) return shortage(player, [priceOf(most)]);
      // The player only pays for what the caps still allow.
      return answer(priceOf(charge(player, weapon, most)));
    }
    case KEY_BREED_STAR:
      if (!isFull) return refusal('充能尚未完成');
      if (star >= highestStar) return refusal('已经满级');
      if (level < levelForStar(star)) return refusal('主公等级不足');
      return answer(starPrice(star), () => weapon.star++);
    case KEY_BREED_STAGE:
      if (stage >= highestStage) return refusal('已经满级');
      if (level < levelForStage(stage + 1)) return refusal(`主公${levelForStage(stage + 1)}级可升阶`);
      return answer(stagePrice(stage), () => weapon.stage++);
    default:
      return undefined;
  }
}

/**
 * Relies on `stateOf` having given the weapon an entry for every attribute in `growing`.
 */
const chargeOf = (weapon: p_bingfu, code: number) => weapon.breed_attrs.find(({ key }) => key === code)!;

/**
 * At star 0 an attack step of 30 gives a cap of 60. Star 1 lifts it to 120, so a weapon that was
 * full can be charged again.
 */
const isCharged = (weapon: p_bingfu) =>
  growing.every(({ code, value }) => chargeOf(weapon, code).val >= capOf(weapon.star, value));

/** Charges a weapon as often as wanted, until it is full. Returns how often that was. */
function charge(player: Player, weapon: p_bingfu, times: number): number {
  // `grow` has refused full weapons and asks for at least one round, so the result here is never
  // 0.
  const { dice } = stateOf(player);
  let done = 0;
  for (; done < times && !isCharged(weapon); done++) {
    for (const { code, value } of growing) {
      const held = chargeOf(weapon, code);
      held.val = Math.min(capOf(weapon.star, value), held.val + Math.ceil(value * dice.between(0.1, 0.4)));
    }
  }
  return done;
}
