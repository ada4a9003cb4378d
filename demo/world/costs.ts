import { ErrorConst } from '#core/constants/ErrorConst';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';
import { m_common_error_toc } from '#modules/common/commonMessages';
import { m_item_show_gains_toc } from '#modules/goods/goodsMessages';
import type { Player } from '../server/World.ts';
import { bagOf, changed, gain } from './items.ts';
import { change, roleOf } from './role.ts';

/** So much of an item, or of an amount that the role holds. */
export type Price = readonly [typeId: number, num: number];

/** As tables write it. */
export const cellOf = ([typeId, num]: Price) => `${typeId}|${num}`;

type Amount =
  'gold' | 'silver' | 'hero_exp' | 'hero_soul' | 'prestige' | 'forage' | 'travel_score' | 'zhan_gong' | 'hufu';

/** Where the role holds an amount, and the code under which the client learns of it. */
const amounts = new Map<number, { readonly field: Amount; readonly code: number }>([
  [ItemConst.COST_GOLD, { field: 'gold', code: 4 }],
  [ItemConst.COST_SILVER, { field: 'silver', code: 2 }],
  [ItemConst.COST_FORAGE, { field: 'forage', code: 30 }],
  [ItemConst.COST_HERO_EXP, { field: 'hero_exp', code: 21 }],
  [ItemConst.COST_HERO_HUN, { field: 'hero_soul', code: 22 }],
  [ItemConst.COST_MING_WANG, { field: 'prestige', code: 18 }],
  [ItemConst.COST_TRIVAL, { field: 'travel_score', code: 23 }],
  [GameConst.ITEM_TYPE_GONG_JI, { field: 'zhan_gong', code: 25 }],
  [ItemConst.COST_HUFU, { field: 'hufu', code: 35 }],
]);

function holds(player: Player, [typeId, num]: Price): boolean {
  const amount = amounts.get(typeId);
  if (amount) return roleOf(player).attr[amount.field] >= num;
  return bagOf(player).goods.some((stack) => stack.type_id === typeId && stack.num >= num);
}

/** Takes everything and tells the client; nothing at all when something is missing. */
export function pay(player: Player, prices: readonly Price[]): Message[] | undefined {
  if (!prices.every((price) => holds(player, price))) return undefined;
  return prices.map(([typeId, num]) => {
    const amount = amounts.get(typeId);
    if (amount) return change(player, amount.field, amount.code, -num);
    return changed(bagOf(player).pay(typeId, num)!);
  });
}

/** Pays with stacks that the player has chosen, the first ones first; undefined when they are too few. */
export function payFrom(player: Player, stackIds: readonly number[], count: number): Message[] | undefined {
  const stacks = stackIds.flatMap((id) => bagOf(player).goods.find((stack) => stack.id === id) ?? []);
  if (stacks.reduce((sum, { num }) => sum + num, 0) < count) return undefined;
  let missing = count;
  const prices = stacks.map(({ type_id, num }): Price => {
    const share = Math.min(num, missing);
    missing -= share;
    return [type_id, share];
  });
  return pay(
    player,
    prices.filter(([, num]) => num > 0),
  );
}

/** Says which of these prices the player lacks; the client leads to where it comes from. */
export function shortage(player: Player, prices: readonly Price[]): m_common_error_toc {
  const [typeId] = prices.find((price) => !holds(player, price))!;
  const { ERR_ATTR_NOT_ENOUGH_MIN, ERR_MATERIAL_NOT_ENOUGH } = ErrorConst;
  const err_code = amounts.has(typeId) ? ERR_ATTR_NOT_ENOUGH_MIN : ERR_MATERIAL_NOT_ENOUGH;
  return new m_common_error_toc({ err_code, params: [String(typeId)] });
}

export function refund(player: Player, prices: readonly Price[]): Message[] {
  return prices.map(([typeId, num]) => {
    const amount = amounts.get(typeId);
    return amount ? change(player, amount.field, amount.code, num) : gain(player, typeId, num);
  });
}

const inLines = 1;
const inDialog = 2;

function give(player: Player, gains: readonly Price[], show_type: number): Message[] {
  const items = gains.map(([type_id, num]) => new p_item({ type_id, num }));
  return [...refund(player, gains), new m_item_show_gains_toc({ show_type, gains: items })];
}

/** Gives the player something, and shows it in the dialog of rewards. */
export const reward = (player: Player, gains: readonly Price[]) => give(player, gains, inDialog);

/** Gives the player what he has bought; lines that float by tell of it. */
export const deliver = (player: Player, gains: readonly Price[]) => give(player, gains, inLines);
