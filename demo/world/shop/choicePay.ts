import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { FirstPayState } from '#modules/shop/recharge/FirstPay';
import {
  m_choice_pay_buy_tos,
  m_choice_pay_fetch_toc,
  m_choice_pay_fetch_tos,
  m_choice_pay_info_toc,
  p_first_pay_info,
} from '#modules/shop/recharge/rechargeMessages';
import { m_icon_switch_toc } from '#modules/start/icons/iconMessages';
import { IconSwitch } from '#modules/start/icons/MenuDataCenter';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells } from '../costs.ts';
import { cardOf } from '../items/chips.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { day, now, today } from '../time.ts';
import { stateOfDays } from './firstPay.ts';
import { shownItem } from './packSeries.ts';
import { purchase } from './payment.ts';

const { COST_GOLD: gold, COST_SILVER: silver, ITEM_HERO_EXP_CARD: books, COST_JIAN_LIAN_SHI_1: stones } = ItemConst;

const amounts = [6, 30, 68, 128];
const recommended = 30;
const choiceDays: { gifts: Price[]; value: number; power: number }[] = [
  {
    gifts: [
      [cardOf(450201), 1],
      [wine, 100],
      [books, 100],
      [silver, 200_000],
    ],
    value: 1500,
    power: 5,
  },
  {
    gifts: [
      [chestOfHeroes, 2],
      [stones, 800],
      [wine, 100],
      [silver, 200_000],
    ],
    value: 1200,
    power: 3,
  },
  {
    gifts: [
      [chestOfHeroes, 3],
      [ItemConst.ITEM_YUANG_WU_LING_ID, 10],
      [stones, 1000],
      [books, 200],
    ],
    value: 2000,
    power: 8,
  },
];
const choiceOf = perPlayer(() => ({ isPaid: false, days: 0, lastTaken: 0 }));

function choiceTask(player: Player): p_first_pay_info {
  const { isPaid, days: fetch_num, lastTaken } = choiceOf(player);
  if (!isPaid) return new p_first_pay_info({ status: FirstPayState.NotBought });
  return new p_first_pay_info({ status: stateOfDays(fetch_num, choiceDays.length, lastTaken), fetch_num });
}
const hasAll = (player: Player) => choiceTask(player).status === FirstPayState.AllTaken;
const closeIcon = new m_icon_switch_toc({ icon_id: id.FIRE_FOLD, op_type: IconSwitch.Close });
const choiceInfo = (player: Player) => new m_choice_pay_info_toc({ task_list: choiceTask(player) });

function choose(player: Player, amountId: number): Answers {
  const yuan = amounts[amountId - 1];
  if (!yuan || choiceOf(player).isPaid) return refusal('购买机会仅有一次');
  return purchase(player, yuan, '五倍特惠', () => {
    choiceOf(player).isPaid = true;
    return [choiceInfo(player), ...reward(player, [[gold, yuan * 50]])];
  });
}

function takeChoice(player: Player): Answers {
  const state = choiceOf(player);
  if (choiceTask(player).status !== FirstPayState.Waiting) return refusal('今日已经领取');
  const { gifts } = choiceDays[state.days];
  state.days++;
  state.lastTaken = today();
  const icon = hasAll(player) ? [closeIcon] : [];
  return [new m_choice_pay_fetch_toc({ task: choiceTask(player) }), ...reward(player, gifts), ...icon];
}

/** Gifts on three days for paying an amount of one's own choice. */
export const choicePay = feature()
  .icon(id.FIRE_FOLD, {
    at: id.NEW_BUY,
    order: 40,
    shines: true,
    until: (player) => (hasAll(player) ? 0 : now() + day),
  })
  .sparseTable(
    tables.cfg_choice_pay,
    choiceDays.map(({ gifts, value, power }, index) => ({
      day: index + 1,
      show_high: '1',
      price_value: value,
      power: `power${power}`,
      ...shownItem(gifts),
      ...rewardCells(gifts),
    })),
  )
  .table(
    tables.cfg_choice_pay_shop,
    amounts.map((price, index) => ({
      item_id: index + 1,
      price,
      gold: price * 50,
      recommend: Number(price === recommended),
    })),
  )
  .answer(m_choice_pay_buy_tos, ({ gift_id }, player) => choose(player, gift_id))
  .answer(m_choice_pay_fetch_tos, (_, player) => takeChoice(player))
  .newDay(choiceInfo)
  .enter(choiceInfo)
  .opensWith(ModuleCommand.OPEN_FIRE_FOLD_PAY_TIPS, () => tables.cfg_choice_pay_shopCache.get(1));
