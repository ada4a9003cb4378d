import { ItemConst } from '#core/constants/ItemConst';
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
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { type Price, pay, reward, shortage } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';
import { midnight, today } from '../time.ts';

const { COST_GOLD, COST_SILVER, COST_FORAGE } = ItemConst;

interface Way {
  readonly gain: number;
  readonly price: number;
  left: number;
}

/** The ways to collect, the free one first. */
const taxesOf = perDay((player, isFirst) => ({
  refresh: midnight(today() + 1),
  silver: [
    { gain: 20_000, price: 0, left: isFirst && hasPlayedToday(player) ? 0 : 3 },
    { gain: 100_000, price: 20, left: 5 },
    { gain: 300_000, price: 50, left: 0 },
  ] as Way[],
  forage: [
    { gain: 500, price: 0, left: isFirst && hasPlayedToday(player) ? 0 : 1 },
    { gain: 2000, price: 30, left: 3 },
    { gain: 5000, price: 60, left: 2 },
  ] as Way[],
}));

function silverInfo(player: Player): m_tax_silver_info_toc {
  const { refresh: refresh_time, silver } = taxesOf(player);
  const info_list = silver.map(
    ({ gain, price, left }, index) =>
      new p_tax_silver({ tax_type: index + 1, reward: gain, remain_times: left, cost_gold: price }),
  );
  return new m_tax_silver_info_toc({ refresh_time, info_list });
}

function forageInfo(player: Player): m_tax_forage_info_toc {
  const info_list = taxesOf(player).forage.map(({ gain, price, left }, index) => {
    const cost = new p_item({ type_id: COST_GOLD, num: price });
    return new p_tax_forage({ tax_type: index + 1, reward: gain, remain_times: left, cost });
  });
  return new m_tax_forage_info_toc({ info_list });
}

function collect(player: Player, way: Way | undefined, typeId: number, answer: NonNullable<Answers>): Answers {
  if (!way || way.left <= 0) return refusal('次数不足');
  const price: Price[] = way.price > 0 ? [[COST_GOLD, way.price]] : [];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  way.left--;
  return [...paid, ...reward(player, [[typeId, way.gain]]), ...[answer].flat()];
}

/** Silver and forage from the player's lands. */
export const taxes = feature()
  .help(
    57,
    '粮草征收',
    '国战行军与托管作战都要消耗粮草。',
    '粮草每日可免费征收一次，其后须花费元宝。',
    '当日累计充值达到目标，可另得一份粮草。',
  )
  .help(
    33,
    '征收',
    '税金与粮草每日可免费征收一次，其后须花费元宝。',
    'VIP等级越高，每日可征收的次数越多。',
    '当日累计充值达到目标，可另得一份粮草。',
  )
  .answer(m_tax_silver_info_tos, (_, player) => silverInfo(player))
  .answer(m_tax_forage_info_tos, (_, player) => forageInfo(player))
  .answer(m_tax_silver_fetch_tos, ({ tax_type }, player) =>
    collect(player, taxesOf(player).silver[tax_type - 1], COST_SILVER, new m_tax_silver_fetch_toc({ tax_type })),
  )
  .answer(m_tax_forage_fetch_tos, ({ tax_type }, player) =>
    collect(player, taxesOf(player).forage[tax_type - 1], COST_FORAGE, new m_tax_forage_fetch_toc({ tax_type })),
  );
