import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import {
  m_fuli_yueka_fetch_toc,
  m_fuli_yueka_fetch_tos,
  m_fuli_yueka_info_toc,
  m_fuli_yueka_info_tos,
  p_fuli_yueka,
} from '#modules/rewards/welfare/welfareMessages';
import { m_payment_buy_toc } from '#modules/shop/payment/paymentMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, reward } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { counters } from '../shop/packs.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { day, now, today } from '../time.ts';

const cardShop = 9201;
const kinds = [
  { type: 1, price: 30, gold: 100, atOnce: 300 },
  { type: 2, price: 98, gold: 300, atOnce: 980 },
];
const duration = 30;

/** Until when the cards of a player last, and when they were last taken. */
const cardsOf = perPlayer((player) => ({
  ends: new Map<number, number>(player.isNewcomer ? [] : [[1, now() + 12.4 * day]]),
  takenOn: new Map<number, number>(hasPlayedToday(player) ? [[1, today()]] : []),
}));

const lasts = (player: Player, type: number) => (cardsOf(player).ends.get(type) ?? 0) > now();
export const hasAllCards = (player: Player) => kinds.every(({ type }) => lasts(player, type));

function cardInfo(player: Player): m_fuli_yueka_info_toc {
  const { ends, takenOn } = cardsOf(player);
  // Whose card is over may buy another one.
  const endOf = (type: number) => (lasts(player, type) ? Math.floor(ends.get(type)!) : 0);
  return new m_fuli_yueka_info_toc({
    fetch_list: kinds.map(({ type }) => type).filter((type) => takenOn.get(type) === today()),
    yueka_info: kinds.map(
      ({ type, price }) =>
        new p_fuli_yueka({
          type,
          price,
          end_time: endOf(type),
          shop_id: cardShop,
          goods_id: type,
        }),
    ),
  });
}

counters.set(cardShop, (player, type) => {
  const card = kinds.find((one) => one.type === type);
  if (!card || lasts(player, type)) return refusal('月卡尚未到期');
  return purchase(player, card.price, '月卡', () => {
    cardsOf(player).ends.set(type, now() + duration * day);
    const answer = new m_payment_buy_toc({ is_success: true, biz_type: cardShop, gift_id: type });
    return [answer, ...reward(player, [[ItemConst.COST_GOLD, card.atOnce]])];
  });
});

function takeCard(player: Player, type: number): Message | Message[] {
  const card = kinds.find((one) => one.type === type);
  const { takenOn } = cardsOf(player);
  if (!card || !lasts(player, type) || takenOn.get(type) === today()) return refusal('今日已经领取');
  takenOn.set(type, today());
  return [new m_fuli_yueka_fetch_toc(), ...reward(player, [[ItemConst.COST_GOLD, card.gold]])];
}

/** Cards that bring gold each day for a month. */
export const monthCards = feature()
  .table(
    tables.cfg_fuli_yueka,
    kinds.map(({ type, price, gold, atOnce }) => ({
      yueka_type: type,
      show_num: price,
      gold,
      reward_1: cellOf([ItemConst.COST_GOLD, atOnce]),
      duration,
      sort: type,
    })),
  )
  .answer(m_fuli_yueka_info_tos, (_, player) => cardInfo(player))
  .answer(m_fuli_yueka_fetch_tos, ({ yueka_type }, player) => takeCard(player, yueka_type));
