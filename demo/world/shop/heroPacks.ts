import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_payment_shop_item } from '#core/net/sharedRecords';
import { m_banner_shop_info_toc } from '#modules/shop/bannerShop/bannerShopMessages';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { m_payment_buy_toc } from '#modules/shop/payment/paymentMessages';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { cardOf, chipOf } from '../items/chips.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { hour, now } from '../time.ts';
import { counters } from './packs.ts';
import { purchase } from './payment.ts';

const { COST_GOLD: gold, ITEM_HERO_EXP_CARD: books } = ItemConst;

const bannerShop = 8301;
const packs = [
  { kind: 1, hero: 230601, price: 30 },
  { kind: 1, hero: 230601, price: 98 },
  { kind: 2, hero: 450201, price: 30 },
  { kind: 2, hero: 450201, price: 128 },
].map((pack, index) => ({
  ...pack,
  id: 8401 + index,
  gifts: (pack.price > 30
    ? [
        [cardOf(pack.hero), 1],
        [chestOfHeroes, 2],
        [gold, pack.price * 10],
        [wine, 200],
      ]
    : [
        [chipOf(pack.hero), 40],
        [gold, 300],
        [wine, 80],
        [books, 100],
      ]) as Price[],
}));
const heroKinds = ['', '猛将礼包', '女将礼包'];
const bannerOf = perPlayer(() => ({
  end: now() + 5 * hour,
  list: packs.map(
    ({ id: item_id, price, gifts }) =>
      new p_payment_shop_item({
        item_id,
        price_type: PaymentItemVO.YUAN,
        price,
        max_buy_num: 1,
        item_list: stacksOf(gifts),
      }),
  ),
}));
const bannerInfo = (player: Player) =>
  new m_banner_shop_info_toc({ shop_id: bannerShop, end_time: bannerOf(player).end, list: bannerOf(player).list });

counters.set(bannerShop, (player, gift_id) => {
  const pack = packs.find((one) => one.id === gift_id);
  const item_info = bannerOf(player).list.find(({ item_id }) => item_id === gift_id);
  if (!pack || !item_info || item_info.buy_num > 0 || bannerOf(player).end <= now()) return refusal('已售罄');
  return purchase(player, pack.price, heroKinds[pack.kind], () => {
    item_info.buy_num++;
    const answer = new m_payment_buy_toc({ is_success: true, biz_type: bannerShop, gift_id, item_info });
    return [answer, ...reward(player, pack.gifts)];
  });
});

/** Packs around heroes, offered for some hours. */
export const heroPacks = feature()
  .icon(id.BANNER_SHOP, { at: id.NEW_BUY, order: 15, until: (player) => bannerOf(player).end })
  .table(
    tables.cfg_banner_shop,
    packs.map(({ id: item_id, kind, hero, price }) => ({
      item_id,
      type: kind,
      tab_name: heroKinds[kind],
      price,
      show_gold: price * 60,
      goods_name: price > 30 ? '名将降临' : '名将信物',
      discount: 600,
      ad_img: String(hero),
    })),
  )
  .table(tables.cfg_misc_config, [{ key: 'banner_shop_vip', value: '16', comment: '进入游戏时弹出的VIP等级' }])
  .enter(bannerInfo);
