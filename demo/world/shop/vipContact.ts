import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { m_vip_kefu_qq_toc, m_vip_kefu_qq_tos } from '#modules/shop/vipKefu/vipKefuMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, stacksOf } from '../costs.ts';
import { chestOfHeroes, wine } from '../items/itemTypes.ts';
import { sendGoods } from '../people/letter.ts';
import { roleOf } from '../role.ts';

const { COST_GOLD: gold } = ItemConst;

const yuanWanted = 1000;
const gifts: Price[] = [
  [chestOfHeroes, 1],
  [gold, 200],
  [wine, 50],
];

const contact = (player: Player) =>
  new m_vip_kefu_qq_toc({
    acc_pay: roleOf(player).attr.pay_money,
    need_type: 1,
    need_pay: yuanWanted,
    show_type: 1,
    qq: 'sanguo_vip',
    qrcode_url: 'code_1',
    rewards: stacksOf(gifts),
  });

const greetingTo = perPlayer(() => ({ isSent: false }));

/** Gives the gifts that belong to the contact as soon as it opens. */
function greet(player: Player): Answers {
  const greeting = greetingTo(player);
  if (greeting.isSent || roleOf(player).attr.pay_money < yuanWanted) return undefined;
  greeting.isSent = true;
  return sendGoods(player, 'VIP客服见面礼', '专属客服已为主公开通，薄礼一份，请主公笑纳。', gifts);
}

/** A contact for players who have paid much. */
export const vipContact = feature()
  .icon(id.VIP_KEFU, { at: id.NEW_BUY, order: 90 })
  .afterwards(greet)
  .answer(m_vip_kefu_qq_tos, (_, player) => contact(player));
