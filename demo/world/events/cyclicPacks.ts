import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_item, p_payment_shop_item } from '#core/net/sharedRecords';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { feature } from '../../server/World.ts';
import { cellOf, type Price } from '../costs.ts';
import { chestOfHeroes, itemOf, wine } from '../items/itemTypes.ts';
import { openPackShop, stockOfDay, stockOfWeek } from '../shop/packs.ts';
import { endOfWeek, midnight, today } from '../time.ts';

const { CSGD_WAR_GIFT, KEY_WELFARE_WEEK, KEY_WELFARE_MONTH, KEY_WELFARE_GRAIN } = PaymentVO;

/** A pack with one kind of goods in it. */
type Offer = readonly [price: number, limit: number, what: string, goods: Price];

const shops: readonly [shop: number, packs: readonly Offer[]][] = [
  [
    KEY_WELFARE_WEEK,
    [
      [0, 1, '银币', [ItemConst.COST_SILVER, 50_000]],
      [6, 2, '杜康酒', [wine, 20]],
      [12, 2, '兵书', [ItemConst.ITEM_HERO_EXP_CARD, 100]],
      [18, 2, '精炼石', [ItemConst.COST_JIAN_LIAN_SHI_1, 500]],
      [30, 1, '演武令', [ItemConst.ITEM_YUANG_WU_LING_ID, 30]],
      [68, 1, '自选箱', [chestOfHeroes, 5]],
    ],
  ],
  [
    KEY_WELFARE_MONTH,
    [
      [30, 3, '自选箱', [chestOfHeroes, 2]],
      [30, 3, '进阶丹', [ItemConst.ITEM_HERO_STAGE_SMALL, 2000]],
      [98, 2, '演武令', [ItemConst.ITEM_YUANG_WU_LING_ID, 100]],
      [12, 5, '兵书', [ItemConst.ITEM_HERO_EXP_CARD, 120]],
      [18, 5, '精炼石', [ItemConst.COST_JIAN_LIAN_SHI_1, 600]],
      [68, 2, '觉醒丹', [ItemConst.EQUIP_WAKEFUL, 16]],
    ],
  ],
  [
    KEY_WELFARE_GRAIN,
    [
      [6, 3, '粮草', [ItemConst.COST_FORAGE, 5000]],
      [12, 3, '粮草', [ItemConst.COST_FORAGE, 12_000]],
      [30, 3, '粮草', [ItemConst.COST_FORAGE, 36_000]],
    ],
  ],
  [
    CSGD_WAR_GIFT,
    [
      [6, 5, '军魂令', [ItemConst.COST_WAR_BUFF_COIN, 200]],
      [30, 3, '军魂令', [ItemConst.COST_WAR_BUFF_COIN, 1200]],
      [30, 3, '兵书', [ItemConst.ITEM_HERO_EXP_CARD, 600]],
      [68, 2, '军魂令', [ItemConst.COST_WAR_BUFF_COIN, 3000]],
      [68, 2, '精炼石', [ItemConst.COST_JIAN_LIAN_SHI_1, 6000]],
      [98, 1, '演武令', [ItemConst.ITEM_YUANG_WU_LING_ID, 100]],
    ],
  ],
];

const offers = shops.flatMap(([, list]) => list);
const pricePerPiece = ([price, , , [, count]]: Offer) => price / count;

/**
 * How much cheaper than elsewhere a pack's goods are, in percent, measured by the dearest pack with them; 0 for small
 * savings.
 */
function savingOf(offer: Offer): number {
  const [price, , , [type]] = offer;
  if (price === 0) return 0;
  const dearest = Math.max(...offers.filter(([, , , [other]]) => other === type).map(pricePerPiece));
  const saving = Math.floor(100 * (1 - pricePerPiece(offer) / dearest));
  return saving < 10 ? 0 : saving;
}

const packs = shops.flatMap(([shop, list]) =>
  list.map((offer, index) => {
    const [price, limit, name, goods] = offer;
    return { shop, id: shop * 10 + index, price, limit, name, worth: [], discount: savingOf(offer), goods: [goods] };
  }),
);
for (const [shop] of shops) {
  const goods = packs.filter((pack) => pack.shop === shop);
  // The limits in the shop of the week hold for a day, those in the other shops for a week.
  if (shop === KEY_WELFARE_WEEK) openPackShop(shop, goods, () => midnight(today() + 1), stockOfDay);
  else openPackShop(shop, goods, endOfWeek, stockOfWeek);
}

/** Packs whose limits begin anew after a day or a week. */
export const cyclicPacks = feature()
  .icon(id.TE_HUI_SHOP, { at: id.NEW_BUY, order: 50 })
  .table(
    tables.cfg_fuli_cycle_gift,
    packs.map(({ id: item_id, name, goods }) => ({
      item_id,
      // The coin of the wars is an item of theirs, so it isn't found here.
      iocn: itemOf(goods[0][0])?.icon ?? 'token_3',
      item_name: `{0}${name}`,
      reward_1: cellOf(goods[0]),
    })),
  )
  .opensWith(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, () => ({ shop_id: KEY_WELFARE_WEEK, item: samplePack() }));

function samplePack(): PaymentItemVO {
  const { id: item_id, price, limit, goods } = packs.find(({ name }) => name === '精炼石')!;
  const [[type_id, num]] = goods;
  const item_list = [new p_item({ type_id, num })];
  const { YUAN: price_type } = PaymentItemVO;
  const pack = new p_payment_shop_item({ item_id, price_type, price, max_buy_num: limit, item_list });
  return PaymentItemVO.newInstance(pack, KEY_WELFARE_WEEK);
}
