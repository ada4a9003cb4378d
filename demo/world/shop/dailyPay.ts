import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import {
  m_daily_pay_fetch_toc,
  m_daily_pay_fetch_tos,
  m_daily_pay_info_toc,
  p_daily_pay_info,
} from '#modules/shop/recharge/rechargeMessages';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { paidTodayBy } from '../deeds.ts';
import { endings } from '../endings.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { rewardStatus } from '../tasks.ts';
import { endOfDay } from '../time.ts';

const { COST_SILVER: silver, ITEM_HERO_EXP_CARD: books } = ItemConst;

const dailyGoal = 30;
const dailyGifts: Price[] = [
  [chestOfHeroes, 1],
  [wine, 50],
  [silver, 200_000],
  [books, 50],
];
const dayOf = perDay(() => ({ isTaken: false, told: 0 }));
endings.push({ name: '每日充值', endFor: endOfDay, claim: (player) => takeDaily(player) });

function dailyInfo(player: Player): m_daily_pay_info_toc {
  const money = paidTodayBy(player);
  const status = rewardStatus(dayOf(player).isTaken, money >= dailyGoal);
  const rewards = stacksOf(dailyGifts);
  return new m_daily_pay_info_toc({
    info: new p_daily_pay_info({ money, need_gold: dailyGoal * 10, status, rewards }),
  });
}

function followPayments(player: Player): Answers {
  const state = dayOf(player);
  const paid = paidTodayBy(player);
  if (paid === state.told) return undefined;
  state.told = paid;
  return dailyInfo(player);
}

function takeDaily(player: Player): Answers {
  if (dayOf(player).isTaken || paidTodayBy(player) < dailyGoal) return refusal('没有可领取的奖励');
  dayOf(player).isTaken = true;
  return [new m_daily_pay_fetch_toc({ is_finished: false }), dailyInfo(player), ...reward(player, dailyGifts)];
}

/** A gift for what was paid in a day. */
export const dailyPay = feature()
  .icon(id.DAILY_PAY, { at: id.NEW_BUY, order: 30 })
  .answer(m_daily_pay_fetch_tos, (_, player) => takeDaily(player))
  .afterwards(followPayments)
  .newDay(dailyInfo)
  .enter(dailyInfo);
