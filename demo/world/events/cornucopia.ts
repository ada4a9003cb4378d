import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_item } from '#core/net/sharedRecords';
import { Gathering, CornucopiaOperation as Operation } from '#modules/events/cornucopia/CornucopiaDataCenter';
import {
  m_option_activity_info_toc,
  m_option_activity_operate_tos,
  m_option_activity_shop_toc,
  p_option_act_grid,
  p_option_act_shop,
} from '#modules/events/cornucopia/cornucopiaMessages';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, type Price, pay, reward, shortage } from '../costs.ts';
import { endings } from '../endings.ts';
import { nameOfEvent } from '../items/bag.ts';
import {
  armySupplies,
  carvingStone,
  chestOfHeroes,
  chestOfMerits,
  chestOfNations,
  chestOfThree,
  enchantingStone,
  vintageWine,
  wine,
} from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { refusal } from '../refusal.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { endOfDay, now, today } from '../time.ts';
import { endOf } from './timeActivity.ts';

const days = 7;
const gatherSeconds = 90;
const score = GameConst.ITEM_TYPE_CORNUCOPIA_SCORE;
const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;
const gathered: Price[] = [
  [score, 200],
  [COST_GOLD, 188],
  [armySupplies, 2],
];

/** What can be put into the places of a pack: materials, tickets, treasures. */
const groups: readonly { show_type: number; items: readonly Price[] }[] = [
  {
    show_type: 0,
    items: [
      [ITEM_HERO_EXP_CARD, 60],
      [ITEM_HERO_STAGE_BIG, 20],
      [COST_SILVER, 300_000],
      [wine, 20],
      [vintageWine, 10],
      [carvingStone, 10],
      [enchantingStone, 10],
    ],
  },
  {
    show_type: 0,
    items: [
      [armySupplies, 5],
      [chestOfMerits, 2],
      [ItemConst.TREASURE_COMMON, 5],
      [ItemConst.TREASURE_ADVANCED, 1],
    ],
  },
  {
    show_type: 1,
    items: [
      [chestOfHeroes, 1],
      [chestOfNations, 1],
      [chestOfThree, 1],
    ],
  },
];

const packs = [
  // So many packs can be paid by the points that a week's gatherings and the other packs bring.
  { name: '小聚宝盆', groups: [1, 1, 2], price_type: score, price: 100, max_buy_num: 22, gift: [COST_GOLD, 50] },
  {
    name: '大聚宝盆',
    groups: [1, 1, 1, 1, 2, 2, 3],
    price_type: COST_GOLD,
    price: 1280,
    max_buy_num: 3,
    gift: [score, 100],
  },
  {
    name: '至尊聚宝盆',
    groups: [1, 2, 2, 3, 3],
    price_type: PaymentItemVO.YUAN,
    price: 68,
    max_buy_num: 1,
    gift: [score, 500],
  },
] as const;

const stateOf = perPlayer((player) => ({
  status: (hasPlayedToday(player) ? Gathering.Over : Gathering.Idle) as number,
  begun: 0,
  /** The day on which the last gathering was begun. */
  begunOn: hasPlayedToday(player) ? today() : 0,
  shops: packs.map(
    ({ name, groups, price_type, price, max_buy_num, gift: [type_id, num] }, index) =>
      new p_option_act_shop({
        shop_id: index + 1,
        shop_name: name,
        grid_num: groups.length,
        item_groups: [...groups],
        price_type,
        price,
        max_buy_num,
        rewards: [new p_item({ type_id, num })],
      }),
  ),
}));

function infoFor(player: Player): m_option_activity_info_toc {
  const { status, begun, shops } = stateOf(player);
  const act_end_time = endOf(player, { days });
  return new m_option_activity_info_toc({
    status,
    act_end_time,
    is_end_day: act_end_time <= endOfDay(),
    gat_start_time: begun,
    gat_end_time: begun + gatherSeconds,
    shop_list: shops,
  });
}

function gather(player: Player): Answers {
  const state = stateOf(player);
  if (state.status !== Gathering.Idle) return refusal('今日已完成聚宝');
  Object.assign(state, { status: Gathering.Running, begun: now(), begunOn: today() });
  return infoFor(player);
}

/** Tells the client that a gathering is over, or that a new day allows another one. It waits for that. */
function goOn(player: Player): Answers {
  const state = stateOf(player);
  const isReady = state.status === Gathering.Running && now() >= state.begun + gatherSeconds;
  const isNextDay = state.status === Gathering.Over && state.begunOn !== today();
  if (!isReady && !isNextDay) return undefined;
  state.status = isReady ? Gathering.Ready : Gathering.Idle;
  return infoFor(player);
}

function claim(player: Player): Answers {
  const state = stateOf(player);
  if (state.status !== Gathering.Ready) return refusal('聚宝尚未完成');
  state.status = state.begunOn === today() ? Gathering.Over : Gathering.Idle;
  return [infoFor(player), ...reward(player, gathered)];
}

endings.push({
  name: '聚宝盆',
  endFor: (player) => endOf(player, { days }),
  claim(player) {
    const state = stateOf(player);
    // A gathering that was still running is completed.
    if (state.status === Gathering.Running) state.status = Gathering.Ready;
    return claim(player);
  },
});

function choose(shop: p_option_act_shop, grid_id: number, item_id: number): Answers {
  const group = groups[(shop.item_groups[grid_id - 1] ?? 0) - 1];
  const item = group?.items.find(([typeId]) => typeId === item_id);
  if (!item) return refusal('没有该道具');
  const others = shop.select_grids.filter((grid) => grid.grid_id !== grid_id);
  shop.select_grids = [...others, new p_option_act_grid({ grid_id, item_id, item_num: item[1] })];
  return new m_option_activity_shop_toc({ shop_info: shop });
}

function buy(player: Player, shop: p_option_act_shop): Answers {
  const { select_grids, grid_num, price_type, price, rewards, shop_name } = shop;
  if (select_grids.length < grid_num) return refusal('请先选择道具');
  if (shop.buy_num >= shop.max_buy_num) return refusal('已经达到购买上限');
  const chosen = select_grids.map(({ item_id, item_num }): Price => [item_id, item_num]);
  const gifts = rewards.map(({ type_id, num }): Price => [type_id, num]);
  const sell = () => {
    shop.buy_num++;
    return [new m_option_activity_shop_toc({ shop_info: shop }), ...reward(player, [...chosen, ...gifts])];
  };
  if (price_type === PaymentItemVO.YUAN) return purchase(player, price, shop_name, sell);
  const paid = pay(player, [[price_type, price]]);
  return paid ? [...paid, ...sell()] : shortage(player, [[price_type, price]]);
}

function operate(player: Player, { op_type, shop_id, grid_id, item_id }: m_option_activity_operate_tos): Answers {
  if (now() >= endOf(player, { days })) return refusal('活动已结束');
  if (op_type === Operation.Gather) return gather(player);
  if (op_type === Operation.Claim) return claim(player);
  const shop = stateOf(player).shops.find((one) => one.shop_id === shop_id);
  if (!shop) return refusal('商品不存在');
  return op_type === Operation.Choose ? choose(shop, grid_id, item_id) : buy(player, shop);
}

const isWaiting = (player: Player) => {
  const { status } = stateOf(player);
  return status === Gathering.Idle || status === Gathering.Ready;
};

/** Packs that players fill themselves, and a cauldron that gathers treasures. */
export const cornucopia = feature()
  .icon(id.CORNUCOPIA, { at: id.GENG_DUO, order: 82, until: (player) => endOf(player, { days }) })
  .activity(ActBigType.CORNUCOPIA, ActSubType.CORNUCOPIA, { days, info: infoFor, isWaiting })
  .sparseTable(tables.cfg_item, [
    {
      type_id: score,
      name: '聚宝积分',
      icon: 'token_19',
      color: 4,
      desc: '聚宝所得，可购买聚宝礼包。',
      get_path: String(wayToActivity.cauldron),
    },
  ])
  .sparseTable(tables.cfg_huoqutujing_, [
    nameOfEvent(wayToActivity.cauldron, '聚宝盆', '每日聚宝可获得', id.CORNUCOPIA),
  ])
  .table(
    tables.cfg_option_act_item,
    groups.map(({ show_type, items }, index) => ({
      id: index + 1,
      show_type,
      ...amountCells('items_', items),
    })),
  )
  .answer(m_option_activity_operate_tos, (request, player) => operate(player, request))
  .happens(2, goOn)
  .opensWith(ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG, () => ({ shop_id: 2 }));
