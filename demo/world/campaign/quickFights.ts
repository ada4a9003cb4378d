import * as tables from '#core/config/allTables';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv, p_payment_shop_item } from '#core/net/sharedRecords';
import { QuickFightPrivilege } from '#modules/campaign/guaJi/quickFightPrivileges';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { m_payment_buy_toc, m_payment_shop_info_toc, m_tequan_info_toc } from '#modules/shop/payment/paymentMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { refusal } from '../refusal.ts';
import { counters, shelves } from '../shop/packs.ts';
import { purchase } from '../shop/payment.ts';
import { day, now } from '../time.ts';

const shop = 9301;
const month = 30 * day;

const offers = [
  { key: QuickFightPrivilege.Everybody, price: 12, add_free_times: 1, add_buy_times: 1 },
  { key: QuickFightPrivilege.Luxury, price: 30, add_free_times: 2, add_buy_times: 2 },
  { key: QuickFightPrivilege.Supreme, price: 68, add_free_times: 3, add_buy_times: 3 },
];

/** Until when the player has which privilege. */
export const privilegesOf = perPlayer(() => new Map<number, number>());

const told = (player: Player) =>
  new m_tequan_info_toc({ tequan_list: [...privilegesOf(player)].map(([key, val]) => new p_kv({ key, val })) });

shelves.set(shop, () => {
  const list = offers.map(
    ({ key, price }) =>
      new p_payment_shop_item({ item_id: key, price_type: PaymentItemVO.YUAN, price, max_buy_num: 1 }),
  );
  return new m_payment_shop_info_toc({ biz_type: shop, list });
});

counters.set(shop, (player, gift_id) => {
  const offer = offers.find(({ key }) => key === gift_id);
  if (!offer) return refusal('已售罄');
  return purchase(player, offer.price, '快速战斗特权', () => {
    privilegesOf(player).set(offer.key, now() + month);
    return [told(player), new m_payment_buy_toc({ is_success: true, biz_type: shop, gift_id })];
  });
});

/** Privileges that are bought for a month and bring more quick fights. */
export const quickFights = feature()
  .system(id.QUICK_FIGHT, { name: '快速战斗', isPart: true })
  .table(
    tables.cfg_tequan,
    offers.map(({ key, add_free_times, add_buy_times }) => ({
      key: String(key),
      add_time: month,
      add_free_times,
      add_buy_times,
      shop_id: shop,
      goods_id: key,
    })),
  )
  .enter(told);
