/*
 * Counts how many of a fixed list of offers a player has bought and gives a gift for each number
 * reached. Nothing is sold here: purchases are read from the names of paid orders, joined with
 * those that a returning player is taken to have made before. Whatever is unlocked is worked out
 * afresh from these names, and only the gifts fetched and the number last told are stored. After
 * other requests the number is compared again, and the client hears of it when it has changed.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import {
  m_combination_fetch_toc,
  m_combination_fetch_tos,
  m_combination_info_toc,
  m_combination_info_tos,
  m_combination_update_toc,
} from '#modules/shop/allBuy/allBuyMessages';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward } from '../costs.ts';
import { cardOf } from '../items/chips.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';
import { dailyOrders } from './packs.ts';
import { paidOrdersOf } from './payment.ts';

const { COST_SILVER: silver, ITEM_HERO_EXP_CARD: books } = ItemConst;
const calls = ItemConst.ITEM_YUANG_WU_LING_ID;

/** The offers that count, with the names under which other features sell them, and where. */
const together = [
  { orders: dailyOrders, name: '每日礼包<br/>每天一份', sys: id.PAYMENT, child: PaymentVO.KEY_EVERYDAY_SHOP },
  { orders: ['月卡'], name: '超值月卡', sys: id.WELFARE, child: WelfareConst.KEY_WELFARE_CARD },
  { orders: ['月基金'], name: '月基金', sys: id.WELFARE, child: WelfareConst.found128 },
  { orders: ['首充豪礼'], name: '首充豪礼', sys: id.FIRST_RECHARG, child: 0 },
  { orders: ['连充豪礼'], name: '连充豪礼', sys: id.CONTINUE_PAY, child: 0 },
  { orders: ['五倍特惠'], name: '五倍特惠', sys: id.FIRE_FOLD, child: 0 },
];
/**
 * The place in this list is the number of offers needed: the first gift takes one offer, the sixth
 * takes six. It shouldn't grow longer than the list of offers, or its last gifts would be out of
 * reach.
 */
const countGifts: Price[] = [
  [silver, 200_000],
  [wine, 100],
  [books, 200],
  [chestOfHeroes, 2],
  [calls, 20],
  [cardOf(430101), 1],
];

/** The offers that a returning player bought long ago, and for whose number he has had the gifts. */
const boughtBefore = (player: Player) => [
  ...(player.isNewcomer ? [] : ['月卡']),
  ...(hasPlayedToday(player) ? ['首充豪礼', '连充豪礼'] : []),
];

/**
 * A player who isn't a newcomer and was here earlier today starts with three offers bought, so
 * gifts 1 to 3 count as fetched.
 */
const countOf = perPlayer((player) => {
  // Starting told at this number keeps the old purchases from being announced as news.
  const before = boughtBefore(player).length;
  return { fetched: hasPlayedToday(player) ? numbersFrom(1, before) : [], told: before };
});

/**
 * One matching name is enough, so the daily packs count as a single offer however many of them are
 * bought.
 */
const hasBought = (player: Player, orders: readonly string[]) =>
  orders.some((order) => paidOrdersOf(player).has(order) || boughtBefore(player).includes(order));

/**
 * Gives the places of the bought offers, counted from 1. With only the month card and the fund the
 * list is 2 and 3, and its length of 2 opens gifts 1 and 2.
 */
const unlockedBy = (player: Player) =>
  together.flatMap(({ orders }, index) => (hasBought(player, orders) ? [index + 1] : []));

const togetherInfo = (player: Player) =>
  new m_combination_info_toc({
    finish_num: unlockedBy(player).length,
    unlock_list: unlockedBy(player),
    fetch_list: countOf(player).fetched,
  });

/**
 * The gift's number is compared with how many offers are bought, not with which ones. Pushing
 * changes the stored list itself, so a second request for the same gift is refused.
 */
function takeCountGift(player: Player, giftId: number): Answers {
  const gift = countGifts[giftId - 1];
  const { fetched } = countOf(player);
  if (!gift || giftId > unlockedBy(player).length || fetched.includes(giftId)) return refusal('没有可领取的奖励');
  fetched.push(giftId);
  return [new m_combination_fetch_toc({ fetch_list: fetched }), ...reward(player, [gift])];
}

/** Whether a gift is the last one, which brings a title. */
const isLastGift = (giftId: number) => giftId === countGifts.length;
/**
 * Looks for gift 6 alone among those fetched.
 */
export const hasTakenAll = (player: Player) => countOf(player).fetched.some(isLastGift);

/**
 * Comparing lengths suffices to notice a new offer. The number is stored before the message goes
 * out, so it is told once.
 */
function followOrders(player: Player): Answers {
  const unlock_list = unlockedBy(player);
  if (countOf(player).told === unlock_list.length) return undefined;
  countOf(player).told = unlock_list.length;
  return new m_combination_update_toc({ finish_num: unlock_list.length, unlock_list });
}

/** Gifts for buying many of the offers. */
export const offersTogether = feature()
  .icon(id.ALL_BUY, { at: id.NEW_BUY, order: 80 })
  .table(tables.cfg_combination_goal, [
    ...together.map(({ name, sys, child }, index) => ({
      id: index + 1,
      icon: `goal_${index + 1}`,
      desc: name,
      sys_id: sys,
      child_id: child,
    })),
    { id: 7, icon: 'goal_7', desc: '集齐六份，名将来投<br/>并获专属称号', sys_id: 0, child_id: 0 },
  ])
  .table(
    tables.cfg_combination_goal_gift,
    countGifts.map((gift, index) => ({ id: index + 1, score: index + 1, item_id: 0, reward_1: cellOf(gift) })),
  )
  .answer(m_combination_info_tos, (_, player) => togetherInfo(player))
  .answer(m_combination_fetch_tos, (request, player) => takeCountGift(player, request.id))
  .afterwards(followOrders);
