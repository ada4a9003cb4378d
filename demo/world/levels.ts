import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';
import { m_role_level_up_toc } from '#modules/people/role/roleMessages';
import type { Player } from '../server/World.ts';
import { gain } from './items/items.ts';
import { change, expFor, roleOf } from './role.ts';

const [expCode, vipCode] = [1, 12];

/** The levels of the role with which its first VIP levels come. */
export const vipBringers = [1, 5, 10, 20, 30, 45, 60];

/** What every new level brings. */
export const levelGifts = [
  { type_id: ItemConst.ITEM_HERO_EXP_CARD, num: 20 },
  { type_id: ItemConst.ITEM_HERO_STAGE_SMALL, num: 50 },
  { type_id: ItemConst.TREASURE_COMMON, num: 2 },
];

export function raiseVipTo(player: Player, level: number): Message[] {
  const { vip_level } = roleOf(player).attr;
  return level > vip_level ? [change(player, 'vip_level', vipCode, level - vip_level)] : [];
}

/** The role becomes more experienced, and may reach new levels by it. */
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
  const gifts = levelGifts.map(({ type_id, num }) => ({ type_id, num: num * (attr.level - old_level) }));
  const levelUp = new m_role_level_up_toc({
    old_level,
    new_level: attr.level,
    old_vip: vip_level,
    new_vip: attr.vip_level,
    exp: attr.exp,
    next_level_exp: attr.next_level_exp,
    gains: gifts.map((gift) => new p_item(gift)),
  });
  return [...gifts.map(({ type_id, num }) => gain(player, type_id, num)), ...vip, levelUp];
}
