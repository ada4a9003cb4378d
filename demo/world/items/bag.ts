/*
 * Carries out what a player does with the contents of his bag and sells small packs of what he
 * lacks. The same lists of contents serve both the rules and the client's tables, so a box gives
 * what its tip shows. Using and composing both go through spend, which checks the amount before
 * anything is handed over, and a request that can't be met ends in a refusal instead of a reward.
 * The quick shop keeps its counts in a list made for each player and day, which buying changes in
 * place.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_goods } from '#core/net/sharedRecords';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import {
  m_item_compose_toc,
  m_item_compose_tos,
  m_item_sale_toc,
  m_item_sale_tos,
  m_item_use_toc,
  m_item_use_tos,
} from '#modules/items/goods/goodsMessages';
import {
  m_quick_shop_buy_tos,
  m_quick_shop_info_toc,
  m_quick_shop_info_tos,
  m_quick_shop_tips_toc,
  p_quick_shop,
} from '#modules/shop/shop/shopMessages';
import { people } from '../../content/people.ts';
import { feature, type Player, perDay } from '../../server/World.ts';
import { amountCells, deliver, experienceOfBook, type Price, pay, reward, shortage, summed } from '../costs.ts';
import { men, prizesFor, women } from '../events/fashions.ts';
import { rareTokens, seekingToken } from '../heroes/drawKinds.ts';
import { recruit, rosterOf } from '../heroes/heroes.ts';
import { soulJade } from '../heroes/heroMaterials.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { amountIn, numbered } from '../rows.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { serverDayOf } from '../start/serverDays.ts';
import { cardOf, chipOf, heroRecipes, recipes } from './chips.ts';
import { bagOf, changed, countUse, gain } from './items.ts';
import {
  armySupplies,
  candiedFruit,
  castingStone,
  chestOfHeroes,
  chestOfMerits,
  chestOfNations,
  chestOfThree,
  choosable,
  firstThree,
  itemOf,
  levelSupplies,
  luckyBag,
  luckyFinds,
  mazeBoxes,
  mensFashionBox,
  vintageWine,
  wine,
  womensFashionBox,
} from './itemTypes.ts';

// ---- what boxes hold ----

const gifts: readonly { id: number; contents: readonly Price[] }[] = [
  {
    id: armySupplies,
    contents: [
      [ItemConst.COST_SILVER, 10_000],
      [wine, 5],
      [ItemConst.ITEM_HERO_EXP_CARD, 10],
    ],
  },
  {
    id: chestOfMerits,
    contents: [
      [ItemConst.COST_SILVER, 50_000],
      [ItemConst.COST_JIAN_LIAN_SHI_1, 20],
    ],
  },
  { id: ItemConst.ITEM_HERO_EXP_CARD, contents: [[ItemConst.COST_HERO_EXP, experienceOfBook]] },
  { id: candiedFruit, contents: [[ItemConst.COST_HERO_EXP, 20]] },
  { id: vintageWine, contents: [[wine, 5]] },
  // Boxes of stronger guards hold more.
  ...mazeBoxes.map(({ type_id: id }, index) => ({
    id,
    contents: [[wine, index + 1] as const, [ItemConst.ITEM_HERO_EXP_CARD, 2 * (index + 1)] as const],
  })),
];

/**
 * Each choice is 50 chips, exactly what a hero's recipe needs, so wholeOf can turn one choice into
 * the hero himself. The eleventh and twelfth entries carry a third part, 45.
 */
const choices = choosable.map(({ id }, index) => `${chipOf(id)}|50${index > 9 ? '|45' : ''}`);
const oneOfThree = firstThree.map(({ id }) => `${cardOf(id)}|1`);
const choicesByNation = people.slice(0, 28).map(({ id }) => `${cardOf(id)}|1`);

/** The chests of which the player chooses one thing, however many are in the list. */
const chests = new Map<number, readonly string[]>([
  [chestOfHeroes, choices],
  [chestOfNations, choicesByNation],
  [chestOfThree, oneOfThree],
  [mensFashionBox, prizesFor(men).map(({ item }) => `${item}|1`)],
  [womensFashionBox, prizesFor(women).map(({ item }) => `${item}|1`)],
]);

/**
 * Looks for the contents in four places, and the first that knows the type wins. A chest gives
 * only the entry whose item is the first of the chosen ids, so no choice, or one that isn't in the
 * chest, yields an empty list, which use answers with a refusal. Supplies depend on the level: at
 * level 40 they hold 40 * 500 = 20,000 silver. A lucky bag is drawn anew at each call, so two
 * calls may differ.
 */
function contentsOf(typeId: number, chosen: readonly number[], level: number): readonly Price[] {
  const held = chests.get(typeId);
  if (held) return held.map(amountIn).filter(([item]) => item === chosen[0]);
  const supplies = levelSupplies.find((row) => row.type_id === typeId && row.level === level);
  if (supplies) return [amountIn(supplies.reward_1)];
  if (typeId === luckyBag) return [ArrayUtil.anyOf(luckyFinds)!];
  return gifts.find(({ id }) => id === typeId)?.contents ?? [];
}

// ---- items ----

/** With more stacks than this in the bag, boxes can't be opened. */
const mostStacks = 500;

/** Takes some items out of a stack, and returns what is left of it. Undefined if there aren't enough. */
function spend(player: Player, id: number, count: number): p_goods | undefined {
  const stack = bagOf(player).goods.find((goods) => goods.id === id);
  // A count below 1 is turned down too: taking away a negative number would make the stack grow.
  if (!stack || count < 1 || stack.num < count) return undefined;
  stack.num -= count;
  // No empty stack stays in the bag. The object itself lives on with num 0, and callers still need
  // it to report the change.
  if (stack.num === 0) bagOf(player).take(id);
  return stack;
}

/**
 * What using an item does, for items that hold nothing. They are used one at a time, so that no tap takes the whole
 * stack.
 */
export const uses = new Map<number, (player: Player) => Message[] | m_common_error_toc>();

/** What composing chips brings: the hero himself, if the player hasn't got him yet. */
function wholeOf(player: Player, item: number, num: number): Price {
  // Items without a hero recipe have no match here and pass through unchanged.
  const recipe = heroRecipes.find(({ item_id }) => item_id === item);
  const isKnown = rosterOf(player).some(({ type_id }) => chipOf(type_id) === item);
  // Only full sets become heroes: with a need of 50, 50 chips give 1 card and 100 give 2, while 60
  // stay chips altogether. If the player has the hero, the chips stay chips whatever their number.
  const isWhole = recipe && !isKnown && num % recipe.need_num === 0;
  return isWhole ? [recipe.target_item_id, num / recipe.need_num] : [item, num];
}

/**
 * Every check that can refuse comes before the stack is reduced, so a refused request costs no
 * item. After that the item either has an effect of its own, found in uses, or is opened for its
 * contents.
 */
function use(player: Player, { goods_id, usenum, effect_ids }: m_item_use_tos): Message | Message[] {
  if (bagOf(player).goods.length >= mostStacks) return refusal('背包已满，请先整理背包');
  const goods = bagOf(player).goods.find(({ id }) => id === goods_id);
  // An unknown stack falls back to type 0 and an empty row, so the next line can refuse it. Limits
  // that a row leaves out count as 0 and hold nobody back.
  const { can_use, min_level = 0, open_day_limit = 0 } = itemOf(goods?.type_id ?? 0) ?? {};
  if (!goods || !can_use) return refusal('该物品不能使用');
  const { level } = roleOf(player).attr;
  // The limit itself is enough: the chest with min_level 80 opens at level 80, but not at 79.
  if (level < min_level) return refusal('主公等级不足');
  if (serverDayOf(player) < open_day_limit) return refusal(`开服第${open_day_limit}天方可使用`);
  // Kept as a function, not as a list, because it has to run once for the check below and then
  // again for each box.
  const open = () => contentsOf(goods.type_id, effect_ids, level);
  // For a lucky bag this draws a find that is thrown away, as only the length matters here. Items
  // with an effect hold nothing, so they have to be let through by their entry in uses.
  if (open().length === 0 && !uses.has(goods.type_id)) return refusal('请先选择奖励');
  // The effect comes before the spending, so that an item whose effect is refused stays in the
  // bag.
  const effect = uses.get(goods.type_id)?.(player);
  if (effect instanceof m_common_error_toc) return effect;
  // An effect that returns an empty array still counts, as an empty array is truthy: one item is
  // used, whatever number was asked for.
  const used_num = effect ? 1 : usenum;
  const stack = spend(player, goods_id, used_num);
  if (!stack) return refusal('物品不足');
  const { kind: item_type, type_id, num: rest } = stack;
  countUse(player, type_id, used_num);
  // When the last item is gone, rest is 0 and the changed stack reports the same, though the bag
  // no longer has it.
  const used = [new m_item_use_toc({ goods_id, item_type, type_id, used_num, rest }), changed(stack)];
  if (effect) return [...used, ...effect];
  // Each box is opened by itself, as luck puts something else into each.
  const gains = summed(Array.from({ length: usenum }, open).flat());
  // Chips are weighed against the recipe after the gains of all boxes have gone through summed,
  // not box by box.
  return [
    ...used,
    ...reward(
      player,
      gains.map(([item, num]) => wholeOf(player, item, num)),
    ),
  ];
}

/**
 * Reads only the first of the given stacks; its type decides the recipe. Heroes and other things
 * share the path up to the spending and part only in what is handed over.
 */
function compose(player: Player, { compose_type, compose_cnt, goods_ids }: m_item_compose_tos): Message | Message[] {
  const pieces = bagOf(player).goods.find(({ id }) => id === goods_ids[0]);
  const recipe = [...recipes, ...heroRecipes].find(({ item_id }) => item_id === pieces?.type_id);
  // Stays undefined for equipment and chart pieces, whose targets aren't hero cards, and also if
  // there is no recipe. The roster check then matches nobody.
  const hero = people.find(({ id }) => cardOf(id) === recipe?.target_item_id);
  // The chips of a hero whom the player has are kept for his stars.
  if (rosterOf(player).some(({ type_id }) => type_id === hero?.id)) return refusal('已拥有该武将');
  // A hero is composed once, however many were asked for. For equipment, 2 pieces take 2 * 30 = 60
  // fragments.
  const count = hero ? 1 : compose_cnt;
  // Holds the stack itself, not a number, so using up the very last chip still passes the next
  // check. A compose_cnt of 0 makes the cost 0, which spend turns down.
  const rest = pieces && recipe && spend(player, pieces.id, recipe.need_num * count);
  if (!rest) return refusal('合成材料不足');
  const { target_item_id: made } = recipe;
  return [
    changed(rest),
    hero ? recruit(player, hero.id) : gain(player, made, count),
    new m_item_compose_toc({ compose_type, compose_cnt: count, item_id_list: [made] }),
  ];
}

function sell(player: Player, { goods_ids }: m_item_sale_tos): Message[] {
  // Whole stacks are sold. An id for which take returns nothing adds nothing to the list.
  const sold = goods_ids.flatMap((id) => bagOf(player).take(id) ?? []);
  const gains = sold.map(({ type_id, num }): Price => {
    // Items without a price of their own bring 100 silver apiece. Chips have one: 30 chips of a
    // hero of quality 5 bring 30 * 10 = 300 of COST_HERO_HUN.
    const { sell_price = 100, sell_price_type = ItemConst.COST_SILVER } = itemOf(type_id) ?? {};
    return [sell_price_type, sell_price * num];
  });
  // The stacks taken out keep their old numbers, so fresh records with num 0 tell the client that
  // they are gone.
  return [
    changed(...sold.map(({ id }) => new p_goods({ id, num: 0 }))),
    ...deliver(player, gains),
    new m_item_sale_toc(),
  ];
}

// ---- offers for missing items ----

const stones = ItemConst.COST_JIAN_LIAN_SHI_1;
const tokens = ItemConst.ITEM_YUANG_WU_LING_ID;
const huntingOrder = ItemConst.JINGLI;
const defenceOrder = ItemConst.WORLD_BOSS_BUY;
const { COST_GOLD, COST_RMB } = ItemConst;

/** The offers of the quick shop, which come back each day. */
const quickOffers = (
  [
    [castingStone, '军团之礼', 5, 1, COST_GOLD, 0],
    [castingStone, '一袋铸造石', 10, 3, COST_GOLD, 50],
    [seekingToken, '求贤之礼', 1, 1, COST_GOLD, 0],
    [stones, '每日礼遇', 5, 1, COST_GOLD, 0],
    [stones, '一袋精炼石', 20, 5, COST_GOLD, 60],
    [stones, '一箱精炼石', 100, 2, COST_RMB, 6],
    [rareTokens[0], '一匣将军令', 10, 2, COST_RMB, 30],
    [tokens, '演武令', 1, 10, COST_GOLD, 20],
    [tokens, '一匣演武令', 10, 3, COST_GOLD, 180],
    [huntingOrder, '讨伐令', 1, 5, COST_GOLD, 50],
    [defenceOrder, '御敌令', 1, 3, COST_GOLD, 80],
    [soulJade, '一箱战魂玉', 500, 2, COST_RMB, 12],
  ] as const
).map(([gift_item_id, gift_name, gain_num, max_num, cost_type, cost_val]) => {
  return { gift_item_id, gift_name, gain_num, max_num, cost_type, cost_val };
});

/**
 * The list must stay the same objects throughout the day, since buy raises buy_num right in them.
 */
const offersOf = perDay((player, isFirst) =>
  quickOffers.map((offer, index) => {
    // Concerns only the offers that cost 0. They then start with buy_num equal to max_num, so
    // neither freeOffers nor buy lets them through, while paid offers start at 0.
    const isTaken = isFirst && hasPlayedToday(player) && offer.cost_val === 0;
    // The id is the place in quickOffers, counted from 1: the single 演武令, eighth in the list, is
    // gift 8. Moving a row changes the ids by which clients buy.
    return new p_quick_shop({ ...offer, gift_id: index + 1, buy_num: isTaken ? offer.max_num : 0 });
  }),
);

/** Tells the player which offers he can still take for free today. */
function freeOffers(player: Player): m_quick_shop_tips_toc {
  // A fresh list has three of these, for castingStone, seekingToken and stones; each drops out
  // once it is taken.
  const free = offersOf(player).filter(({ cost_val, buy_num, max_num }) => cost_val === 0 && buy_num < max_num);
  return new m_quick_shop_tips_toc({ free_items: free.map(({ gift_item_id }) => gift_item_id) });
}

/**
 * Several offers may share an item: stones bring gifts 4, 5 and 6. The answer to a purchase uses
 * this too, so that the client sees the new count.
 */
function offers(player: Player, item_id: number): m_quick_shop_info_toc {
  const shop_items = offersOf(player).filter(({ gift_item_id }) => gift_item_id === item_id);
  return new m_quick_shop_info_toc({ item_id, shop_items });
}

function buy(player: Player, giftId: number): Message | Message[] {
  const offer = offersOf(player).find(({ gift_id }) => gift_id === giftId);
  // Ids that aren't in the list get the same answer as offers that are used up.
  if (!offer || offer.buy_num >= offer.max_num) return refusal('今日已售罄');
  const { gift_item_id: item, gift_name, gain_num, cost_type, cost_val } = offer;
  // Counts the purchase before the offers are sent again, or the client would see the old number.
  // The caller says by which function the goods are given.
  const sell = (give: typeof reward) => {
    offer.buy_num++;
    return [...give(player, [[item, gain_num]]), offers(player, item)];
  };
  // COST_RMB isn't taken by pay. The goods and the count wait until purchase runs the function it
  // is given.
  if (cost_type === COST_RMB) return purchase(player, cost_val, gift_name, () => sell(reward));
  const price: Price[] = [[cost_type, cost_val]];
  const paid = pay(player, price);
  // What was paid is reported before the goods. Offers at price 0 take this path as well, but hand
  // over their goods through reward.
  return paid ? [...paid, ...sell(cost_val > 0 ? deliver : reward)] : shortage(player, price);
}

// ---- ways to items ----

/** A way to an item, for the list of ways in its tip. */
export const way = (number: number, systemName: string, desc: string, system: number) => ({
  id: number,
  sort: number,
  systemName,
  desc,
  eventId: system,
  link: String(system),
  linkType: 1,
  is_show: 1,
  is_show_btn: 1,
  btnName: '前 往',
  // Ways of this type have no icon.
  type: 999,
});

/** A way into an event. It only leads there while the event has its icon. */
export const wayIntoEvent = (...words: Parameters<typeof way>) => ({ ...way(...words), check_act_open: 1 });

/**
 * The name of the event that brings an item, which leads nowhere: whoever needs the item stands before the event's screen
 * already.
 */
export const nameOfEvent = (...words: Parameters<typeof way>) => ({ ...wayIntoEvent(...words), linkType: 0 });

/** Using, composing, selling and buying items, and the ways to them. */
export const bag = feature()
  .table(
    tables.cfg_gift,
    gifts.map(({ id, contents }) => ({ id, ...amountCells('goods', contents) })),
  )
  .table(
    tables.cfg_select_box,
    [...chests].map(([id, held]) => ({ id, ...numbered('reward_', held) })),
  )
  .table(
    tables.cfg_quick_shop,
    [...new Set(quickOffers.map(({ gift_item_id }) => gift_item_id))].map((type_id) => ({ type_id })),
  )
  .enter(freeOffers)
  .newDay(freeOffers)
  .answer(m_item_use_tos, (request, player) => use(player, request))
  .answer(m_item_compose_tos, (request, player) => compose(player, request))
  .answer(m_item_sale_tos, (request, player) => sell(player, request))
  .answer(m_quick_shop_info_tos, ({ item_id }, player) => offers(player, item_id))
  .answer(m_quick_shop_buy_tos, ({ gift_id }, player) => buy(player, gift_id))
  .opensWith(ModuleCommand.OPEN_BAG_COMPOSE_DIALOG, () => ({ item: recipes[0].item_id }))
  .opensWith(ModuleCommand.OPEN_GOODS_SELECT_BOX_DIALOG, () => ({ goods: { item: chestOfHeroes } }))
  .opensWith(ModuleCommand.OPEN_COMMON_REWARD_EFF_TIP_DIALOG, () => ({ goods: [{ item: stones }] }))
  .opensWith(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, () => ({ goods: [{ item: stones, num: 30 }] }))
  .opensWith(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, () => [[{ item: stones }, { item: chestOfHeroes }]]);
