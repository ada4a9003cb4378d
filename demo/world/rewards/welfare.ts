import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_item, p_kv, p_kv3, p_payment_shop_item } from '#core/net/sharedRecords';
import { SignState } from '#modules/rewards/welfare/WelfareDataCenter';
import {
  m_fuli_sign_acc_toc,
  m_fuli_sign_acc_tos,
  m_fuli_sign_fetch_toc,
  m_fuli_sign_fetch_tos,
  m_fuli_sign_info_toc,
  m_fuli_sign_info_tos,
  m_fuli_yueka_fetch_toc,
  m_fuli_yueka_fetch_tos,
  m_fuli_yueka_info_toc,
  m_fuli_yueka_info_tos,
  m_welfare_activate_code_tos,
  p_fuli_yueka,
} from '#modules/rewards/welfare/welfareMessages';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { m_payment_buy_toc } from '#modules/shop/payment/paymentMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward, rewardCells } from '../costs.ts';
import { armySupplies, chestOfHeroes, chestOfNations, vintageWine, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { counters } from '../shop/packs.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { day, now, today } from '../time.ts';

// ---- sign-in ----

const daily: readonly Price[] = [
  [ItemConst.COST_SILVER, 100_000],
  [ItemConst.ITEM_HERO_EXP_CARD, 20],
  [ItemConst.COST_JIAN_LIAN_SHI_1, 50],
  [wine, 10],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 30],
  [ItemConst.COST_GOLD, 100],
];
const month = Array.from({ length: 30 }, (_, index) => {
  const [typeId, num] = daily[index % daily.length]!;
  const gift: Price = [typeId, num * (1 + Math.floor(index / daily.length))];
  // On some days, players of a VIP level get it twice.
  return { id: index + 1, gift, recharge_again: index % 3 === 1 ? 3 + Math.floor(index / 4) : 0 };
});

const steps: readonly { id: number; day: number; gifts: Price[] }[] = [
  { id: 1, day: 3, gifts: [[ItemConst.ITEM_HERO_EXP_CARD, 50]] },
  {
    id: 2,
    day: 7,
    gifts: [
      [armySupplies, 3],
      [wine, 30],
    ],
  },
  {
    id: 3,
    day: 15,
    gifts: [
      [chestOfHeroes, 1],
      [ItemConst.COST_GOLD, 300],
    ],
  },
  {
    id: 4,
    day: 30,
    gifts: [
      [chestOfNations, 1],
      [ItemConst.COST_GOLD, 1000],
      [vintageWine, 50],
    ],
  },
];

/** How often each day was taken, and which chests are. The player was there on the days before. */
const calendarOf = perPlayer((player) => ({
  day: today(),
  taken: player.isNewcomer ? [0] : hasPlayedToday(player) ? [2, 2, 2, 2, 2, 2, 0] : [2, 1, 1, 1, 1, 1, 0],
  chests: new Set(player.isNewcomer ? [] : [3]),
}));

/** Each day brings another one to take, until the month is full. */
function signsOf(player: Player) {
  const calendar = calendarOf(player);
  const { taken } = calendar;
  for (; calendar.day < today(); calendar.day++) if (taken.length < month.length) taken.push(0);
  return calendar;
}

function dayOf(player: Player, key: number): p_kv3 {
  const taken = signsOf(player).taken[key - 1]!;
  const { recharge_again: level } = month[key - 1]!;
  const mayAgain = level > 0 && taken < 2;
  const val = taken === 0 ? SignState.Open : mayAgain ? SignState.Signed : SignState.Done;
  return new p_kv3({ key, val, three: Number(mayAgain && roleOf(player).attr.vip_level >= level) });
}

const signedDays = (player: Player) => signsOf(player).taken.filter((times) => times > 0).length;

function signInfo(player: Player): m_fuli_sign_info_toc {
  const { taken, chests } = signsOf(player);
  const acc_day = signedDays(player);
  return new m_fuli_sign_info_toc({
    acc_day,
    sign_list: taken.map((_, index) => dayOf(player, index + 1)),
    acc_reward: steps.map(({ day: key }) => {
      const val = chests.has(key) ? MissionStatus.Taken : key <= acc_day ? MissionStatus.Ready : MissionStatus.Running;
      return new p_kv({ key, val });
    }),
  });
}

function sign(player: Player, key: number): Message | Message[] {
  const { taken } = signsOf(player);
  if (key < 1 || key > taken.length) return refusal('还没到签到的日子');
  const { val, three } = dayOf(player, key);
  if (val === SignState.Done || (val === SignState.Signed && three === 0)) return refusal('已经签到过了');
  taken[key - 1]!++;
  const sign_info = dayOf(player, key);
  return [new m_fuli_sign_fetch_toc({ sign_info }), ...reward(player, [month[key - 1]!.gift])];
}

function openChest(player: Player, days: number): Message | Message[] {
  const step = steps.find((one) => one.day === days);
  const { chests } = signsOf(player);
  if (!step || days > signedDays(player) || chests.has(days)) return refusal('签到天数不足');
  chests.add(days);
  return [new m_fuli_sign_acc_toc(), ...reward(player, step.gifts)];
}

// ---- month cards ----

const cardShop = 9201;
const cards = [
  { type: 1, price: 30, gold: 100, atOnce: 300 },
  { type: 2, price: 98, gold: 300, atOnce: 980 },
];
const duration = 30;

/** Until when the cards of a player last, and when they were last taken. */
const cardsOf = perPlayer((player) => ({
  ends: new Map<number, number>(player.isNewcomer ? [] : [[1, now() + 12.4 * day]]),
  takenOn: new Map<number, number>(hasPlayedToday(player) ? [[1, today()]] : []),
}));

function cardInfo(player: Player): m_fuli_yueka_info_toc {
  const { ends, takenOn } = cardsOf(player);
  // Whose card is over may buy another one.
  const endOf = (type: number) => ((ends.get(type) ?? 0) > now() ? Math.floor(ends.get(type)!) : 0);
  return new m_fuli_yueka_info_toc({
    fetch_list: cards.map(({ type }) => type).filter((type) => takenOn.get(type) === today()),
    yueka_info: cards.map(
      ({ type, price }) =>
        new p_fuli_yueka({
          type,
          price,
          end_time: endOf(type),
          shop_id: cardShop,
          goods_id: type,
        }),
    ),
  });
}

counters.set(cardShop, (player, type) => {
  const card = cards.find((one) => one.type === type);
  const { ends } = cardsOf(player);
  if (!card || (ends.get(type) ?? 0) > now()) return refusal('月卡尚未到期');
  return purchase(player, card.price, '月卡', () => {
    ends.set(type, now() + duration * day);
    const answer = new m_payment_buy_toc({ is_success: true, biz_type: cardShop, gift_id: type });
    return [answer, ...reward(player, [[ItemConst.COST_GOLD, card.atOnce]])];
  });
});

function takeCard(player: Player, type: number): Message | Message[] {
  const card = cards.find((one) => one.type === type);
  const { ends, takenOn } = cardsOf(player);
  if (!card || (ends.get(type) ?? 0) <= now() || takenOn.get(type) === today()) return refusal('今日已经领取');
  takenOn.set(type, today());
  return [new m_fuli_yueka_fetch_toc(), ...reward(player, [[ItemConst.COST_GOLD, card.gold]])];
}

// ---- gift codes ----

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

/** What players get for coming back: the sign-in, month cards and gift codes. */
export const welfare = feature()
  .icon(id.WELFARE, { at: 'topLeft', order: 10, level: 2 })
  .table(
    tables.cfg_fuli_sign,
    month.map(({ id, gift, recharge_again }) => ({ id, recharge_again, reward_1: cellOf(gift) })),
  )
  .table(
    tables.cfg_fuli_sign_acc,
    steps.map((step) => ({ id: step.id, day: step.day, ...rewardCells(step.gifts) })),
  )
  .table(
    tables.cfg_fuli_yueka,
    cards.map(({ type, price, gold, atOnce }) => ({
      yueka_type: type,
      show_num: price,
      gold,
      reward_1: cellOf([ItemConst.COST_GOLD, atOnce]),
      duration,
      sort: type,
    })),
  )
  .table(
    tables.cfg_fuli_cycle_gift,
    rowsOf(tables.cfg_fuli_cycle_gift, [
      { item_id: 1, iocn: 'box_5', item_name: '精炼石{0}个', reward_1: cellOf([ItemConst.COST_JIAN_LIAN_SHI_1, 500]) },
    ]),
  )
  .answer(m_fuli_sign_info_tos, (_, player) => signInfo(player))
  .answer(m_fuli_sign_fetch_tos, ({ sign_day }, player) => sign(player, sign_day))
  .answer(m_fuli_sign_acc_tos, ({ acc_day }, player) => openChest(player, acc_day))
  .answer(m_fuli_yueka_info_tos, (_, player) => cardInfo(player))
  .answer(m_fuli_yueka_fetch_tos, ({ yueka_type }, player) => takeCard(player, yueka_type))
  .answer(m_welfare_activate_code_tos, ({ code }, player) => exchange(player, code))
  .opensWith(ModuleCommand.OPEN_WELFARE_REWARD_DIALOG, () => ({
    day: 7,
    ...rewardCells(steps[3]!.gifts),
  }))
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
