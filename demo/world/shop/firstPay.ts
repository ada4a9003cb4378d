import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { FirstPayState } from '#modules/shop/recharge/FirstPay';
import {
  m_first_pay_fetch_toc,
  m_first_pay_fetch_tos,
  m_first_pay_info_toc,
  p_first_pay_info,
} from '#modules/shop/recharge/rechargeMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward } from '../costs.ts';
import { cardOf } from '../items/chips.ts';
import { equipment } from '../items/equipment.ts';
import { chestOfHeroes } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { shownHeroes } from '../sides.ts';
import { findsAllAtOnce, stageOf } from '../stages.ts';
import { day, now, today } from '../time.ts';
import { counters } from './packs.ts';
import { purchase } from './payment.ts';

const lastDay = 7;
const tiers = [
  { gift_id: 1, money: 6, gold: 60, hero: 450201, sword: 5, fights: [1] },
  { gift_id: 2, money: 98, gold: 980, hero: 430101, sword: 6, fights: [2, 3, 4] },
];

for (const { hero, fights } of tiers) for (const fight of fights) shownHeroes.set(fight, hero);

/** The sword of a quality, which stands for its set. */
const swordOf = (quality: number) => equipment.find(({ color }) => color === quality)!.type_id;

/** The gifts of a day: on the first a hero, on the last a chest of choice and a fine sword. */
function giftsOf({ gift_id, hero, sword }: (typeof tiers)[number], day: number): Price[] {
  const daily: Price = [ItemConst.COST_JIAN_LIAN_SHI_1, 50 * gift_id * day];
  if (day === 1) return [[cardOf(hero), 1], daily];
  if (day === lastDay) {
    return [
      [chestOfHeroes, gift_id],
      [swordOf(sword), 1],
    ];
  }
  return [[ItemConst.ITEM_HERO_EXP_CARD, 10 * gift_id * day], daily];
}

interface Bought {
  days: number;
  lastTaken: number;
}

/** The tiers that the player has paid for, and when. */
const boughtOf = perPlayer((player) => {
  const before = findsAllAtOnce(player) ? 0 : stageOf(player).paid;
  const paid = tiers.filter(({ money }) => money <= before);
  return new Map(paid.map(({ gift_id }): [number, Bought] => [gift_id, { days: lastDay, lastTaken: 0 }]));
});

export const hasPaidFirst = (player: Player) =>
  isUsedUp(player) || tiers.every(({ gift_id }) => boughtOf(player).has(gift_id));

/** The state of gifts that were paid for and are taken day by day. */
export function stateOfDays(taken: number, days: number, lastTaken: number) {
  if (taken >= days) return FirstPayState.AllTaken;
  return lastTaken === today() ? FirstPayState.TakenToday : FirstPayState.Waiting;
}

function taskOf(player: Player, gift_id: number): p_first_pay_info {
  const bought = boughtOf(player).get(gift_id);
  if (!bought) return new p_first_pay_info({ gift_id, status: FirstPayState.NotBought });
  const { days: fetch_num, lastTaken } = bought;
  return new p_first_pay_info({ gift_id, status: stateOfDays(fetch_num, lastDay, lastTaken), fetch_num });
}

const info = (player: Player) =>
  new m_first_pay_info_toc({ task_list: tiers.map(({ gift_id }) => taskOf(player, gift_id)) });

/** The level from which the offer is shown, so that nobody is asked for money before he knows the game. */
const offeredFrom = 8;

/**
 * Whether nothing is left of the offer: the dearest tier has given all its gifts, and no other owes one. The client
 * hides the icon then, too.
 */
function isUsedUp(player: Player): boolean {
  const states: number[] = tiers.map(({ gift_id }) => taskOf(player, gift_id).status);
  const isOwed = states.some((state) => state === FirstPayState.Waiting || state === FirstPayState.TakenToday);
  return !isOwed && states.at(-1) === FirstPayState.AllTaken;
}

const isOffered = (player: Player) => roleOf(player).attr.level >= offeredFrom && !isUsedUp(player);

function buy(player: Player, giftId: number): Message | Message[] {
  const tier = tiers.find(({ gift_id }) => gift_id === giftId);
  if (!tier || boughtOf(player).has(giftId)) return refusal('已经购买过了');
  return purchase(player, tier.money, '首充豪礼', () => {
    boughtOf(player).set(giftId, { days: 0, lastTaken: 0 });
    return [...reward(player, [[ItemConst.COST_GOLD, tier.gold]]), info(player)];
  });
}

function take(player: Player, giftId: number): Message | Message[] {
  const tier = tiers.find(({ gift_id }) => gift_id === giftId);
  const bought = boughtOf(player).get(giftId);
  if (!tier || !bought || taskOf(player, giftId).status !== FirstPayState.Waiting) return refusal('今日已经领取');
  bought.days++;
  bought.lastTaken = today();
  return [new m_first_pay_fetch_toc({ task: taskOf(player, giftId) }), ...reward(player, giftsOf(tier, bought.days))];
}

counters.set(PaymentVO.KEY_FIRST_PAY_SHOP, buy);

/** The gifts for a first payment, day by day. */
export const firstPay = feature()
  .icon(id.FIRST_RECHARG, {
    at: 'topRight',
    order: 95,
    until: (player) => (isOffered(player) ? now() + day : 0),
  })
  // Not at the end of the first chapter, where the offer would cover the last words of the story.
  .table(tables.cfg_misc_config, [{ key: 'first_pay_show', value: '26|60|100', comment: '通关后弹出首充豪礼的关卡' }])
  .table(
    tables.cfg_first_pay,
    tiers.map((tier) => ({
      gift_id: tier.gift_id,
      tab_name: `${tier.money}元礼包`,
      money: tier.money,
      gold: tier.gold,
      fight_show_id: tier.fights.join('|'),
      ...Object.assign(
        {},
        ...numbersFrom(1, lastDay).map((nth) => numbered(`day${nth}_reward_`, giftsOf(tier, nth).map(cellOf))),
      ),
    })),
  )
  .table(
    tables.cfg_fight_show,
    tiers.flatMap(({ fights }) => fights.map((id) => ({ id }))),
  )
  .answer(m_first_pay_fetch_tos, ({ gift_id }, player) => take(player, gift_id))
  .newDay(info)
  .enter(info);
