/*
 * Lets players collect silver and forage a limited number of times a day, free or for gold. Both
 * taxes are described by the same kind of data and pass through collect, which checks the turns
 * left, takes the price, counts the turn and then pays out. A daily map of used turns is the
 * shared state, and the info answers work out the remaining turns from it.
 */
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_item } from '#core/net/sharedRecords';
import {
  m_tax_forage_fetch_toc,
  m_tax_forage_fetch_tos,
  m_tax_forage_info_toc,
  m_tax_forage_info_tos,
  m_tax_silver_fetch_toc,
  m_tax_silver_fetch_tos,
  m_tax_silver_info_toc,
  m_tax_silver_info_tos,
  p_tax_forage,
  p_tax_silver,
} from '#modules/rewards/tax/taxMessages';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { type Price, pay, reward, shortage } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { vipExtra } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { midnight, today } from '../time.ts';

const { COST_GOLD, COST_SILVER, COST_FORAGE } = ItemConst;

/** A way to collect taxes. If it costs gold, higher VIP levels allow it more often. */
interface Way {
  readonly gain: number;
  readonly price: number;
  /**
   * Turns a day before any VIP extra. With 0, the way opens only through that extra.
   */
  readonly times: number;
}

interface Tax {
  readonly typeId: number;
  /**
   * Passed to vipExtra to find the additional turns for the ways that cost gold.
   */
  readonly privilege: number;
  /** The ways to collect this tax, the free one first. */
  readonly ways: readonly Way[];
}

/**
 * A way's position plus one is its tax_type in messages, so the order of the list matters to
 * clients.
 */
const silver: Tax = {
  typeId: COST_SILVER,
  privilege: PaymentDataCenter.TAX_FETCH_TIMES,
  ways: [
    { gain: 20_000, price: 0, times: 3 },
    { gain: 100_000, price: 20, times: 1 },
    { gain: 300_000, price: 50, times: 0 },
  ],
};

const forage: Tax = {
  typeId: COST_FORAGE,
  privilege: PaymentDataCenter.FORAGE_FETCH_TIMES,
  ways: [
    { gain: 500, price: 0, times: 1 },
    { gain: 2000, price: 30, times: 1 },
    { gain: 5000, price: 60, times: 0 },
  ],
};

/** How often the player has used each way today. */
const goneOf = perDay((player, isFirst) => {
  const isBack = isFirst && hasPlayedToday(player);
  // The keys are the Way objects themselves, so both taxes fit in one map without clashing, and
  // every way has an entry. For a player who was already here today the free ways start as used
  // up: silver has 3 of 3 gone.
  return new Map(
    [silver, forage].flatMap(({ ways }) => ways.map((way) => [way, isBack && !way.price ? way.times : 0])),
  );
});

function leftOf(player: Player, { privilege }: Tax, way: Way): number {
  const extra = way.price > 0 ? vipExtra(player, privilege) : 0;
  // A way with 0 turns, an extra of 2 and one use leaves 0 + 2 - 1 = 1.
  return way.times + extra - goneOf(player).get(way)!;
}

const silverInfo = (player: Player) =>
  new m_tax_silver_info_toc({
    refresh_time: midnight(today() + 1),
    info_list: silver.ways.map((way, index) => {
      const remain_times = leftOf(player, silver, way);
      return new p_tax_silver({ tax_type: index + 1, reward: way.gain, remain_times, cost_gold: way.price });
    }),
  });

const forageInfo = (player: Player) =>
  new m_tax_forage_info_toc({
    info_list: forage.ways.map((way, index) => {
      const cost = new p_item({ type_id: COST_GOLD, num: way.price });
      return new p_tax_forage({
        tax_type: index + 1,
        reward: way.gain,
        remain_times: leftOf(player, forage, way),
        cost,
      });
    }),
  });

function collect(player: Player, tax: Tax, type: number, answer: Message): Answers {
  // Types count from 1, so 0 or a number past the last way finds nothing and is refused.
  const way = tax.ways[type - 1];
  if (!way || leftOf(player, tax, way) <= 0) return refusal('次数不足');
  const price: Price[] = way.price > 0 ? [[COST_GOLD, way.price]] : [];
  // Payment comes before the count, so a player who is short of gold doesn't lose a turn. A free
  // way passes an empty price.
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  goneOf(player).set(way, goneOf(player).get(way)! + 1);
  // The answer was built by the caller beforehand and is sent just on this path; a refusal or
  // shortage leaves it out.
  return [...paid, ...reward(player, [[tax.typeId, way.gain]]), answer];
}

/** Silver and forage from the player's lands. */
export const taxes = feature()
  .help(
    57,
    '粮草征收',
    '国战行军与托管作战都要消耗粮草。',
    '粮草每日可免费征收一次，其后须花费元宝，VIP等级越高次数越多。',
    '每日累充活动期间，当日累计充值达到目标，可另得一份粮草。',
  )
  .help(33, '税金征收', '税金每日可免费征收三次，其后须花费元宝。', 'VIP等级越高，每日可花费元宝征收的次数越多。')
  .answer(m_tax_silver_info_tos, (_, player) => silverInfo(player))
  .answer(m_tax_forage_info_tos, (_, player) => forageInfo(player))
  .answer(m_tax_silver_fetch_tos, ({ tax_type }, player) =>
    collect(player, silver, tax_type, new m_tax_silver_fetch_toc({ tax_type })),
  )
  .answer(m_tax_forage_fetch_tos, ({ tax_type }, player) =>
    collect(player, forage, tax_type, new m_tax_forage_fetch_toc({ tax_type })),
  );
