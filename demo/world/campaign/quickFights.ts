import * as tables from '#core/config/allTables';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_payment_shop_item } from '#core/net/sharedRecords';
import { m_common_tips_toc } from '#modules/items/common/commonMessages';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { m_payment_buy_toc, m_payment_shop_info_toc, m_tequan_info_toc } from '#modules/shop/payment/paymentMessages';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { way } from '../items/bag.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { counters, shelves } from '../shop/packs.ts';
import { purchase } from '../shop/payment.ts';
import { day, now } from '../time.ts';
import { idleState, mayBuyQuickFights } from './idleRewards.ts';
import { privilegesOf, quickFightOffers } from './quickFightOffers.ts';

const shop = 9301;
const month = 30 * day;

/** The number by which the client knows the first privilege. */
const card = 60_010_001;
const wayToPrivileges = 147;

/** Tells the privileges that the player has. */
const told = (player: Player) => new m_tequan_info_toc({ tequan_list: pairsOf(privilegesOf(player)) });

/** Ends privileges whose time is over, so that the player can buy them again. */
function endPrivileges(player: Player): Answers {
  const privileges = privilegesOf(player);
  const ended = [...privileges].filter(([, end]) => end <= now());
  for (const [key] of ended) privileges.delete(key);
  return ended.length > 0 ? [told(player), idleState(player)] : undefined;
}

shelves.set(shop, (player) => {
  const list = (mayBuyQuickFights(player) ? quickFightOffers : []).map(
    ({ key, price }) =>
      new p_payment_shop_item({ item_id: key, price_type: PaymentItemVO.YUAN, price, max_buy_num: 1 }),
  );
  return new m_payment_shop_info_toc({ biz_type: shop, list });
});

/** The text of the thanks, by its number. */
const thanks = 1;

counters.set(shop, (player, gift_id) => {
  const offer = quickFightOffers.find(({ key }) => key === gift_id);
  if (!offer) return refusal('已售罄');
  return purchase(player, offer.price, '快速战斗特权', () => {
    // A second order adds another month.
    const end = Math.max(now(), privilegesOf(player).get(offer.key) ?? 0);
    privilegesOf(player).set(offer.key, end + month);
    const { add_free_times: free, add_buy_times: sold } = offer;
    return [
      told(player),
      idleState(player),
      new m_payment_buy_toc({ is_success: true, biz_type: shop, gift_id }),
      new m_common_tips_toc({ tip_code: thanks, params: [free, sold].map(String) }),
    ];
  });
});

/** Privileges that are bought for a month and bring more quick fights. */
export const quickFights = feature()
  .system(id.QUICK_FIGHT, { name: '快速战斗', about: '片刻便得两小时收益。', isPart: true })
  .table(tables.cfg_tips, [{ id: thanks, msg: '感谢支持！免费快速战斗+|string|，可购买次数+|string' }])
  .table(
    tables.cfg_tequan,
    quickFightOffers.map(({ key, add_free_times, add_buy_times }) => ({
      key: String(key),
      add_time: month,
      add_free_times,
      add_buy_times,
      shop_id: shop,
      goods_id: key,
    })),
  )
  .sparseTable(tables.cfg_item, [
    {
      type_id: card,
      name: '全民快速战斗特权',
      icon: 'token_11',
      color: 4,
      get_path: String(wayToPrivileges),
      desc: '每日可多进行一次快速战斗，立即获得两小时的挂机奖励，武将升级更快。',
    },
  ])
  .sparseTable(tables.cfg_huoqutujing_, [way(wayToPrivileges, '快速战斗', '购买快速战斗特权', id.QUICK_FIGHT)])
  .happens(10, endPrivileges)
  .enter((player) => endPrivileges(player) ?? told(player));
