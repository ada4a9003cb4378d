import * as tables from '#core/config/allTables';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { p_kv } from '#core/net/sharedRecords';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { m_vip_buy_recommend_toc, m_vip_buy_recommend_tos } from '#modules/shop/payment/paymentMessages';
import { feature } from '../../server/World.ts';
import { hasAllCards } from '../rewards/monthCards.ts';
import { hasPaidFirst } from './firstPay.ts';
import { hasAllDailyPacks } from './packs.ts';

const links = [
  { link: `${id.PAYMENT}|${PaymentVO.KEY_EVERYDAY_SHOP}`, isPaid: hasAllDailyPacks },
  { link: `${id.WELFARE}|${WelfareConst.KEY_WELFARE_CARD}`, isPaid: hasAllCards },
  { link: String(id.FIRST_RECHARG), isPaid: hasPaidFirst },
  // This offer never runs out.
  { link: `${id.PAYMENT}|${PaymentVO.KEY_RECHARGE_SHOP}`, isPaid: () => false },
];

/** Offers that lead to the next VIP level. */
export const vipLinks = feature()
  .table(
    tables.cfg_payment_shop_link,
    links.map(({ link }, index) => ({ id: index + 1, item_name_img: `link_${index + 1}`, link })),
  )
  .answer(m_vip_buy_recommend_tos, (_, player) => {
    const recommends = links.map(({ isPaid }, index) => new p_kv({ key: index + 1, val: Number(isPaid(player)) }));
    return new m_vip_buy_recommend_toc({ recommends });
  });
