import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { m_svip_pay_buy_tos, m_svip_pay_info_toc } from '#modules/shop/paymentVip/paymentVipMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, rewardCells } from '../costs.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { raiseVipTo } from '../levels.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { purchase } from './payment.ts';

const { COST_GOLD: gold, ITEM_HERO_EXP_CARD: books, COST_JIAN_LIAN_SHI_1: stones } = ItemConst;

const leap = { id: 1, price: 328, levels: 3 };
const leapGifts: Price[] = [
  [chestOfHeroes, 5],
  [gold, 3280],
  [wine, 300],
  [books, 300],
  [stones, 2000],
];
/** The pack that lifts the player by some VIP levels, and below, the level that he must have for it. */
const leapOf = perPlayer(() => ({ isBought: false, isTold: false }));
const firstLeap = 8;
const canLeap = (player: Player) => !leapOf(player).isBought && roleOf(player).attr.vip_level === firstLeap;

function leapInfo(player: Player): m_svip_pay_info_toc {
  leapOf(player).isTold = canLeap(player);
  return new m_svip_pay_info_toc({ id: canLeap(player) ? leap.id : 0 });
}

/** Tells the player when his VIP level opens or closes the offer. */
const followLevel = (player: Player) => (leapOf(player).isTold === canLeap(player) ? undefined : leapInfo(player));

function buyLeap(player: Player): Answers {
  if (!canLeap(player)) return refusal('礼包已购买!');
  return purchase(player, leap.price, '至尊VIP', () => {
    leapOf(player).isBought = true;
    return [...raiseVipTo(player, firstLeap + leap.levels), leapInfo(player), ...reward(player, leapGifts)];
  });
}

/** A pack that lifts the player by several VIP levels. */
export const vipLeap = feature()
  .icon(id.PAYMENT_VIP, { at: id.NEW_BUY, order: 60, byServer: true })
  .sparseTable(tables.cfg_svip_pay_gift, [
    {
      id: leap.id,
      price: leap.price,
      vip: firstLeap,
      promote_vip: firstLeap + leap.levels,
      ...rewardCells(leapGifts),
    },
  ])
  .answer(m_svip_pay_buy_tos, (_, player) => buyLeap(player))
  .afterwards(followLevel)
  .enter(leapInfo);
