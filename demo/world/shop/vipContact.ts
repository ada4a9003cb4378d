import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { m_vip_kefu_qq_toc, m_vip_kefu_qq_tos } from '#modules/shop/vipKefu/vipKefuMessages';
import { feature, type Player } from '../../server/World.ts';
import { stacksOf } from '../costs.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { roleOf } from '../role.ts';

const { COST_GOLD: gold } = ItemConst;

const contact = (player: Player) =>
  new m_vip_kefu_qq_toc({
    acc_pay: roleOf(player).attr.pay_money,
    need_type: 1,
    need_pay: 1000,
    show_type: 1,
    qq: 'sanguo_vip',
    qrcode_url: 'code_1',
    rewards: stacksOf([
      [chestOfHeroes, 1],
      [gold, 200],
      [wine, 50],
    ]),
  });

/** Someone to write to, for those who have paid much. */
export const vipContact = feature()
  .icon(id.VIP_KEFU, { at: id.NEW_BUY, order: 90 })
  .answer(m_vip_kefu_qq_tos, (_, player) => contact(player));
