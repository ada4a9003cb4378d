import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import type { Message } from '#core/net/codec';
import { p_item, p_payment_shop_item } from '#core/net/sharedRecords';
import { m_welfare_activate_code_tos } from '#modules/rewards/welfare/welfareMessages';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward } from '../costs.ts';
import { armySupplies, chestOfHeroes } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';

/** Gift codes, which players tell each other. */
const codes = new Map<string, Price[]>([
  [
    'SANGUO666',
    [
      [ItemConst.COST_GOLD, 666],
      [armySupplies, 6],
    ],
  ],
]);
const usedCodesOf = perPlayer(() => new Set<string>());

function exchange(player: Player, code: string): Message | Message[] {
  const gifts = codes.get(code.toUpperCase());
  if (!gifts) return refusal('礼包码无效');
  if (usedCodesOf(player).has(code.toUpperCase())) return refusal('礼包码已被使用');
  usedCodesOf(player).add(code.toUpperCase());
  return reward(player, gifts);
}

/** The level that brings nothing else, after the gifts for the first days, the goals, the hunt and the smithy. */
const firstLevel = 6;

/** The welfare panel, and gift codes. */
export const welfare = feature()
  .system(id.WELFARE, { name: '福利', level: firstLevel, isPart: true })
  .system(id.WELFARE, { name: '超值月卡', level: firstLevel, isPart: true, page: WelfareConst.KEY_WELFARE_CARD })
  .system(id.WELFARE, { name: '每日百抽', level: firstLevel, isPart: true, page: WelfareConst.BAI_CHOU })
  .icon(id.WELFARE, { at: 'topLeft', order: 10, level: firstLevel })
  .sparseTable(tables.cfg_fuli_cycle_gift, [
    { item_id: 1, iocn: 'box_5', item_name: '强军礼包', reward_1: cellOf([ItemConst.COST_JIAN_LIAN_SHI_1, 500]) },
  ])
  .answer(m_welfare_activate_code_tos, ({ code }, player) => exchange(player, code))
  .opensWith(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, () => ({
    shop_id: PaymentVO.KEY_WELFARE_WEEK,
    item: samplePack(),
  }));

const samplePack = () =>
  PaymentItemVO.newInstance(
    new p_payment_shop_item({
      item_id: 1,
      price_type: PaymentItemVO.YUAN,
      price: 30,
      buy_num: 1,
      max_buy_num: 2,
      item_list: [
        new p_item({ type_id: ItemConst.COST_JIAN_LIAN_SHI_1, num: 500 }),
        new p_item({ type_id: chestOfHeroes, num: 1 }),
      ],
    }),
    PaymentVO.KEY_WELFARE_WEEK,
  );
