import { ErrorConst } from '#core/constants/ErrorConst';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { m_item_show_gains_toc } from '#modules/items/goods/goodsMessages';
import type { Player } from '../server/World.ts';
import { chipsFor, welcome } from './heroes/joining.ts';
import { chipOf, isHeroChip } from './items/chips.ts';
import type { Item } from './items/item.ts';
import { bagOf, changed, countUse, gain } from './items/items.ts';
import { itemOf } from './items/itemTypes.ts';
import { change, roleOf } from './role.ts';
import { numbered } from './rows.ts';

/** An amount of an item, or of something that the role holds, such as gold. */
export type Price = readonly [typeId: number, num: number];

/** A price as tables write it. */
export const cellOf = ([typeId, num]: Price) => `${typeId}|${num}`;

/** Amounts as cells of numbered columns: `amountCells('cost_', [[1001, 5]])` is `{ cost_1: '1001|5' }`. */
export const amountCells = (prefix: string, amounts: readonly Price[]) => numbered(prefix, amounts.map(cellOf));

/** The reward cells of a table's row. */
export const rewardCells = (gains: readonly Price[]) => amountCells('reward_', gains);

type Amount =
  'gold' | 'silver' | 'hero_exp' | 'hero_soul' | 'prestige' | 'forage' | 'travel_score' | 'zhan_gong' | 'hufu';

/**
 * The amounts that aren't items: in which field the role holds them, and the code under which the client learns of
 * them.
 */
export const amounts = new Map<number, { readonly field: Amount; readonly code: number }>([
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

/** Whether the player can pay this. No price below zero counts as paid, as the number may come from a client. */
export function holds(player: Player, [typeId, num]: Price): boolean {
  const amount = amounts.get(typeId);
  return num >= 0 && num <= (amount ? roleOf(player).attr[amount.field] : bagOf(player).count(typeId));
}

/** Adds up prices of the same kind. */
export function summed(prices: Iterable<Price>): Price[] {
  const sums = new Map<number, number>();
  for (const [typeId, num] of prices) sums.set(typeId, num + (sums.get(typeId) ?? 0));
  return [...sums];
}

export const times = (prices: readonly Price[], count: number) =>
  prices.map(([typeId, num]): Price => [typeId, num * count]);

/**
 * Takes all prices from the player and tells the client. If something is missing, it takes nothing and returns
 * undefined.
 */
export function pay(player: Player, prices: readonly Price[]): Message[] | undefined {
  const sums = summed(prices);
  if (!sums.every((price) => holds(player, price))) return undefined;
  return sums.flatMap(([typeId, num]) => {
    const amount = amounts.get(typeId);
    if (amount) return change(player, amount.field, amount.code, -num);
    if (num === 0) return [];
    countUse(player, typeId, num);
    return changed(bagOf(player).pay(typeId, num)!);
  });
}

/**
 * Pays with hero chips that the player has chosen, the first stacks first; undefined when they are too few. `chipsForOne`
 * says how many of a kind stand for one; 0 for those that can't.
 */
export function payWithChips(
  player: Player,
  stackIds: readonly number[],
  count: number,
  chipsForOne: (chip: Item) => number,
): Message[] | undefined {
  let missing = count;
  const prices = [...new Set(stackIds)].flatMap((id): Price[] => {
    const stack = bagOf(player).goods.find((goods) => goods.id === id);
    const item = stack && itemOf(stack.type_id);
    const rate = item && isHeroChip(item) ? chipsForOne(item) : 0;
    if (!stack || rate === 0) return [];
    const share = Math.min(missing, Math.floor(stack.num / rate));
    missing -= share;
    return [[stack.type_id, share * rate]];
  });
  return missing > 0 ? undefined : pay(player, prices);
}

/**
 * The refusal of a player who can't pay: it names the first thing that he lacks, and the client shows where to get it.
 */
export function shortage(player: Player, prices: readonly Price[]): m_common_error_toc {
  const [typeId] = summed(prices).find((price) => !holds(player, price))!;
  const { ERR_ATTR_NOT_ENOUGH_MIN, ERR_MATERIAL_NOT_ENOUGH } = ErrorConst;
  const err_code = amounts.has(typeId) ? ERR_ATTR_NOT_ENOUGH_MIN : ERR_MATERIAL_NOT_ENOUGH;
  return new m_common_error_toc({ err_code, params: [String(typeId)] });
}

/** Kinds of items that never lie in the bag: what the player gets instead of them. */
export const arrivals = new Map<number, (player: Player, value: number) => Message[]>();

/** The hero experience of a book. */
export const experienceOfBook = 100;

/**
 * What the player finds of his gains. A beginner’s heroes grow by a few books. Later these are read as they come: none is
 * worth a red point on the bag.
 */
const foundBy = (player: Player, gains: readonly Price[]): Price[] =>
  gains.map(([typeId, num]) =>
    typeId === ItemConst.ITEM_HERO_EXP_CARD && !player.isNewcomer
      ? [ItemConst.COST_HERO_EXP, experienceOfBook * num]
      : [typeId, num],
  );

export function refund(player: Player, prices: readonly Price[]): Message[] {
  return foundBy(player, prices).flatMap(([typeId, num]) => {
    const amount = amounts.get(typeId);
    const item = itemOf(typeId);
    if (item?.kind === ItemConst.KIND_HERO) return welcome(player, item.prop_value!, num);
    const arrive = arrivals.get(item?.kind ?? 0);
    if (arrive) return arrive(player, item!.prop_value!);
    return amount ? change(player, amount.field, amount.code, num) : gain(player, typeId, num);
  });
}

const { SHOW_TYPE_LITERAL: inLines, SHOW_TYPE_POP_WIN: inDialog } = GoodsDataCenter;

export const stacksOf = (prices: readonly Price[]) => prices.map(([type_id, num]) => new p_item({ type_id, num }));

/** Gains as the player finds them, for results that name them. */
export const stacksFor = (player: Player, gains: readonly Price[]) => stacksOf(summed(foundBy(player, gains)));

/**
 * What the window of rewards names. A hero who is new to the player isn't listed, as he is shown on a screen of his
 * own; one whom the player has already is listed as chips.
 */
function namedOf(player: Player, [typeId, num]: Price): Price[] {
  const { kind, prop_value = 0 } = itemOf(typeId) ?? {};
  if (kind !== ItemConst.KIND_HERO) return [[typeId, num]];
  const chips = chipsFor(player, prop_value, num);
  return chips > 0 ? [[chipOf(prop_value), chips]] : [];
}

function give(player: Player, gains: readonly Price[], show_type: number, get_type = 0): Message[] {
  const named = summed(summed(gains).flatMap((gained) => namedOf(player, gained)));
  const shown = named.length > 0 ? [new m_item_show_gains_toc({ show_type, get_type, gains: stacksOf(named) })] : [];
  return [...refund(player, gains), ...shown];
}

/** Titles of the dialog of rewards, for rewards that come while the player is elsewhere. */
export const rewardFor = { victoryInWar: 202, capital: 203 } as const;

/** Collects rewards instead of giving them, while `packedBy` runs. */
let packed: Price[] | null = null;

/**
 * What the player's claims would bring him now, for a letter: `claim` runs as always, but the player is neither given
 * nor shown anything.
 */
export function packedBy(claim: () => unknown): Price[] {
  const gains: Price[] = [];
  packed = gains;
  try {
    claim();
  } finally {
    packed = null;
  }
  return summed(gains);
}

/** How many lines can be read as they float by. */
const mostLines = 4;

const isRare = ([typeId]: Price) => !amounts.has(typeId) && (itemOf(typeId)?.color ?? 0) >= ColorUtil.QUALITY_RED;

/** Whether a reward is so ordinary that floating lines tell of it, without a window that the player has to close. */
const isEveryday = (gains: readonly Price[]) => gains.length <= mostLines && !gains.some(isRare);

/**
 * Gives the player something that he has claimed. What is rare, or many things at once, is shown in the dialog of
 * rewards.
 */
export function reward(player: Player, gains: readonly Price[], title = 0): Message[] {
  if (!packed) return give(player, gains, title === 0 && isEveryday(summed(gains)) ? inLines : inDialog, title);
  packed.push(...gains);
  return [];
}

/** Shows in the dialog of rewards what was paid for with money, also if it is ordinary. */
export function celebrated(answers: Message[]): Message[] {
  for (const answer of answers) if (answer instanceof m_item_show_gains_toc) answer.show_type = inDialog;
  return answers;
}

/** Gives the player what he has bought; lines that float by tell of it. */
export const deliver = (player: Player, gains: readonly Price[]) => give(player, gains, inLines);
