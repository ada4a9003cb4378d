/*
 * Sells two kinds of card that pay gold at purchase and again by the day while they run. Each
 * player has one Instalments object for each card type, and that is the state shared here: the
 * shop handler begins it, while the daily claim and the ending both draw on it through payOut. The
 * info answer reads the same objects, so what the client shows follows from them.
 */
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
import { endings } from '../endings.ts';
import { refusal } from '../refusal.ts';
import { Instalments } from '../shop/Instalments.ts';
import { counters } from '../shop/packs.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';

const cardShop = 9201;
const kinds = [
  { type: 1, price: 30, gold: 100, atOnce: 300 },
  { type: 2, price: 98, gold: 300, atOnce: 980 },
];
const duration = 30;

/** The player's cards, by type. Returning players have the first one. */
const cardsOf = perPlayer((player) => {
  // Both kinds get an entry at once, running or not, which is why the lookups below can assert
  // that one exists. That holds just for types taken from kinds, so a type sent by a client has to
  // be checked against kinds first.
  const cards = new Map(kinds.map(({ type }) => [type, new Instalments()]));
  if (!player.isNewcomer) cards.get(1)!.begin(13, hasPlayedToday(player));
  return cards;
});

for (const { type, gold } of kinds) {
  endings.push({
    name: '月卡',
    endFor: (player) => cardsOf(player).get(type)!.end,
    claim: (player) => payOut(player, type, gold),
  });
}

function payOut(player: Player, type: number, gold: number): Message[] {
  // The count of days is multiplied by the daily gold: 3 days of the first card give 3 * 100 =
  // 300. With nothing due, no reward is made and the answer is empty.
  const days = cardsOf(player).get(type)!.payOut();
  return days > 0 ? reward(player, [[ItemConst.COST_GOLD, days * gold]]) : [];
}

const lasts = (player: Player, type: number) => cardsOf(player).get(type)!.isRunning;
export const hasAllCards = (player: Player) => kinds.every(({ type }) => lasts(player, type));

function cardInfo(player: Player): m_fuli_yueka_info_toc {
  const cards = cardsOf(player);
  return new m_fuli_yueka_info_toc({
    fetch_list: kinds.map(({ type }) => type).filter((type) => cards.get(type)!.isPaidToday),
    yueka_info: kinds.map(
      ({ type, price }) =>
        new p_fuli_yueka({
          type,
          price,
          // When a card is over, the client offers it again.
          end_time: cards.get(type)!.end,
          shop_id: cardShop,
          goods_id: type,
        }),
    ),
  });
}

counters.set(cardShop, (player, type) => {
  const card = kinds.find((one) => one.type === type);
  // The check for an unknown type has to come first, as lasts would fail on a type without an
  // entry. A card that still runs can't be bought again, so begin isn't called here on a running
  // one.
  if (!card || lasts(player, type)) return refusal('月卡尚未到期');
  return purchase(player, card.price, '月卡', () => {
    // This runs inside the callback given to purchase, and grants the sum at once only. The daily
    // gold is left to takeCard and the ending.
    cardsOf(player).get(type)!.begin(duration);
    const answer = new m_payment_buy_toc({ is_success: true, biz_type: cardShop, gift_id: type });
    return [answer, ...reward(player, [[ItemConst.COST_GOLD, card.atOnce]])];
  });
});

function takeCard(player: Player, type: number): Message | Message[] {
  const card = kinds.find((one) => one.type === type);
  if (!card || !lasts(player, type) || cardsOf(player).get(type)!.isPaidToday) return refusal('今日已经领取');
  return [new m_fuli_yueka_fetch_toc(), ...payOut(player, type, card.gold)];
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
