import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { m_role_level_up_toc } from '#modules/people/role/roleMessages';
import type { Player } from '../server/World.ts';
import { type Price, refund, stacksOf, summed } from './costs.ts';
import { chipOfWeapon, chipsPerWeapon, firstWeaponLevel, lordKinds, lordPiece } from './gear/lordItems.ts';
import { equipment } from './items/equipment.ts';
import { change, expFor, roleOf } from './role.ts';

const expCode = 1;
const vipCode = 12;

/** The levels of the role that bring the VIP levels 0, 1, 2 and so on. */
export const vipBringers = [1, 15, 20, 25, 30, 45, 60];

/**
 * Gifts of the levels that open a page: the first gear for a hero, the first piece for the lord, the first divine
 * weapon.
 */
const firstPieces = new Map<number, readonly Price[]>([
  [5, equipment.slice(0, 4).map(({ type_id }): Price => [type_id, 1])],
  [11, [[lordPiece(lordKinds[0], 1), 1]]],
  [firstWeaponLevel, [[chipOfWeapon(1), chipsPerWeapon]]],
]);

/** The level of the server's strongest lords. */
export const worldLevel = 60;

/** The gifts that come with a level of the role. */
export const levelGiftsAt = (level: number): Price[] => [
  ...(firstPieces.get(level) ?? []),
  [ItemConst.COST_HERO_EXP, 200 * level],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 10],
  [ItemConst.TREASURE_COMMON, 2],
];

export function raiseVipTo(player: Player, level: number): Message[] {
  const { vip_level } = roleOf(player).attr;
  return level > vip_level ? [change(player, 'vip_level', vipCode, level - vip_level)] : [];
}

/** Gives the role experience, and the levels that it reaches with it. */
export function learn(player: Player, exp: number): Message[] {
  const { attr } = roleOf(player);
  if (attr.exp + exp < attr.next_level_exp) return [change(player, 'exp', expCode, exp)];
  const { level: old_level, vip_level } = attr;
  attr.exp += exp;
  while (attr.exp >= attr.next_level_exp) {
    attr.exp -= attr.next_level_exp;
    attr.level += 1;
    attr.next_level_exp = expFor(attr.level);
  }
  const vip = raiseVipTo(
    player,
    vipBringers.findLastIndex((level) => level <= attr.level),
  );
  const gifts = summed(numbersFrom(old_level + 1, attr.level).flatMap(levelGiftsAt));
  const levelUp = new m_role_level_up_toc({
    old_level,
    new_level: attr.level,
    old_vip: vip_level,
    new_vip: attr.vip_level,
    exp: attr.exp,
    next_level_exp: attr.next_level_exp,
    gains: stacksOf(gifts),
  });
  return [...refund(player, gifts), ...vip, levelUp];
}
