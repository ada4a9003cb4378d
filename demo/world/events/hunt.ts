/*
 * Sets up a treasure hunt of five days with four tabs: a shop, the missions, a field of 36 boxes
 * and a second shop. Missions bring the item that pays for a new set of boxes, and boxes bring
 * goods and points, which the second shop takes as its currency. Requests for missions and boxes
 * arrive in one message and are told apart by its type; the info message that answers them is
 * filled for one tab at a time. Each player's state holds the boxes, the missions and whether a
 * set was paid for, which matters at the end.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_item, p_kv3 } from '#core/net/sharedRecords';
import { BoxState, huntShops } from '#modules/events/huntActivity/HuntActivityDataCenter';
import {
  m_hunt_activity_box_reward_toc,
  m_hunt_activity_fetch_tos,
  m_hunt_activity_info_toc,
  p_hunt_activity_box,
  p_hunt_activity_info,
} from '#modules/events/huntActivity/huntActivityMessages';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, pay, refund, reward, shortage, stacksOf, summed } from '../costs.ts';
import { endings } from '../endings.ts';
import { wayIntoEvent } from '../items/bag.ts';
import { mounts } from '../items/equipment.ts';
import { bookPage, chestOfHeroes, ironForMounts, starSand, starStone, vintageWine, whip } from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';
import { begunTasks, countDeeds, type Deed } from '../tasks.ts';
import { type ActivityGoods, activityShops, openFor } from './activityShop.ts';
import { endOf } from './timeActivity.ts';

const { HUNT_ACT } = ActBigType;
const { HUNT_TAB_10201, HUNT_TAB_10202, HUNT_TAB_10203, HUNT_TAB_10204 } = ActSubType;
const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG, TREASURE_COMMON } = ItemConst;
/** The points that boxes bring besides, and for which the second shop sells. */
const score = GameConst.ITEM_TYPE_HUNT_ACTIVITY;
const scorePerBox = 10;
const theme = 3;
const days = 5;
const boxCount = 36;
const resetPrice: Price = [TREASURE_COMMON, 5];
/**
 * This number and the next arrive in place of a box key. They can't be mistaken for one, as keys
 * run from 1 to 36.
 */
const allBoxes = 999;
const newBoxes = 0;

const todo: readonly (readonly [deed: Deed, event_name: string, max_progress: number])[] = [
  ['raid', '快速战斗3次', 3],
  ['forge', '强化或精炼装备5次', 5],
  ['recruit', '招募武将10次', 10],
  ['train', '升级武将5次', 5],
  ['fight', '挑战8场战斗', 8],
];
/**
 * The position sets the reward: the first mission brings 3 of the item for resets and 20 gold, the
 * fifth 7 and 100 gold. All five bring 3 + 4 + 5 + 6 + 7 = 25 of that item, which pays for five
 * new sets.
 */
const missions = todo.map(([deed, event_name, max_progress], index) => ({
  id: index + 1,
  deed,
  event_name,
  max_progress,
  rewards: [
    [TREASURE_COMMON, 3 + index],
    [COST_GOLD, 20 * (index + 1)],
  ] as const,
}));

/** What the boxes hold, by their kind. */
const boxGains: readonly Price[] = [
  [COST_SILVER, 10_000],
  [ItemConst.COST_RIDE_GRAIN, 5],
  [starStone, 2],
  [COST_GOLD, 50],
  [whip, 1],
];
/** The greatest prize: a famous mount. */
const famousMount = mounts[0].type_id;
/**
 * Shown with the shops. No box holds the mount, since boxGains doesn't list it; it is sold for
 * points.
 */
const prizes: readonly Price[] = [[famousMount, 1], ...boxGains];
/** What the missions bring, as their page shows it. */
const missionGains = [TREASURE_COMMON, COST_GOLD].map((type_id) => new p_item({ type_id }));

/**
 * Gives a kind from 1 to 5, one more than its index in boxGains. The four listed keys hold the
 * whip; they are the middle of the field if the boxes lie six to a row. The others follow the
 * remainder: box 7 gives 1 + 3 = 4, the 50 gold. Each of those four kinds comes eight times in a
 * set.
 */
const kindOf = (key: number) => ([15, 16, 21, 22].includes(key) ? 5 : 1 + (key % 4));
const newSet = () =>
  Array.from(
    { length: boxCount },
    (_, index) => new p_kv3({ key: index + 1, val: kindOf(index + 1), three: BoxState.Closed }),
  );

/**
 * Returning players begin with every box open, so their next step is to pay for a new set, and
 * with some missions partly done. For newcomers all boxes are closed.
 */
const stateOf = perPlayer((player) => ({
  boxes: hasPlayedToday(player) ? newSet().map((box) => Object.assign(box, { three: BoxState.Open })) : newSet(),
  /** Whether the player has opened boxes for a price. The first ones are free. */
  arePaid: false,
  missions: begunTasks(player, missions, { raid: 1, forge: 2, recruit: 4, fight: 2 }),
}));

function info(player: Player, type: number): m_hunt_activity_info_toc {
  const state = stateOf(player);
  const [type_id, num] = resetPrice;
  // Only the list that belongs to the asked tab is filled. The reset price and the possible
  // contents go along either way.
  const isBoxes = type === HUNT_TAB_10203;
  return new m_hunt_activity_info_toc({
    type,
    time: endOf(player, { days }),
    theme_type: theme,
    rewards: missionGains,
    info: new p_hunt_activity_info({
      mission_list: isBoxes ? [] : state.missions.records,
      box_list: new p_hunt_activity_box({
        box_reset_cost: new p_item({ type_id, num }),
        rewards: boxGains.map(([item, count]) => new p_item({ type_id: item, num: count })),
        box_list: isBoxes ? state.boxes : [],
      }),
    }),
  });
}

function openBoxes(player: Player, wanted: number): Answers {
  const state = stateOf(player);
  if (wanted === newBoxes) {
    // A new set replaces the old one completely, so anything still closed would be lost.
    if (state.boxes.some(({ three }) => three === BoxState.Closed)) return refusal('还有未开启的宝箱');
    const paid = pay(player, [resetPrice]);
    if (!paid) return shortage(player, [resetPrice]);
    // Comes after the payment, so a player who can't pay keeps the old set. Nothing sets arePaid
    // back to false, even once this set has been opened.
    Object.assign(state, { boxes: newSet(), arePaid: true });
    return [...paid, info(player, HUNT_TAB_10203)];
  }
  const found = emptyBoxes(player, wanted);
  // An open box and an unknown key both end up here, because neither matches a closed box.
  if (found.length === 0) return refusal('宝箱已开启');
  // Each box adds 10 points whatever its kind. All 36 at once bring 360, so five full sets pay for
  // the mount at 1800.
  const gains = summed([[score, scorePerBox * found.length], ...found]);
  return [
    ...refund(player, gains),
    info(player, HUNT_TAB_10203),
    new m_hunt_activity_box_reward_toc({ fetch_rewards: stacksOf(gains) }),
  ];
}

/** Opens some of the closed boxes, and returns what was in them. */
function emptyBoxes(player: Player, wanted: number): Price[] {
  const closed = stateOf(player).boxes.filter(
    ({ key, three }) => three === BoxState.Closed && (wanted === allBoxes || key === wanted),
  );
  // These are the very records that the state holds, so the change lasts and the same box can't be
  // emptied twice.
  for (const box of closed) box.three = BoxState.Open;
  return closed.map(({ val }) => boxGains[val - 1]);
}

function takeMission(player: Player, wanted: number): Answers {
  // Ids of 0 or less never reach take, and lead to the same refusal as an unfinished mission.
  const [mission] = wanted > 0 ? stateOf(player).missions.take(wanted) : [];
  if (!mission) return refusal('任务未完成');
  return [info(player, HUNT_TAB_10202), ...reward(player, mission.rewards)];
}

endings.push({
  name: '寻宝奇兵',
  endFor: (player) => endOf(player, { days }),
  claim(player) {
    // Tries every mission and drops the answers. Those that aren't finished or were taken before
    // are merely refused, so they need no check here.
    for (const { id } of missions) takeMission(player, id);
    // Without the points, as they would buy nothing any more.
    if (stateOf(player).arePaid) reward(player, emptyBoxes(player, allBoxes));
  },
});

function advance(player: Player, deed: Deed, times: number): Answers {
  // Without a changed mission there is no message, so most deeds of no interest to the hunt stay
  // silent.
  return stateOf(player).missions.advance(deed, times).length > 0 ? info(player, HUNT_TAB_10202) : undefined;
}

/** The goods of both shops: for gold those that all heroes need, and for points those that mounts need. */
const wares: Readonly<Record<number, readonly Omit<ActivityGoods, 'price_type'>[]>> = {
  [HUNT_TAB_10201]: [
    { item_id: ITEM_HERO_EXP_CARD, item_num: 20, price: 0, max_buy_num: 1 },
    { item_id: chestOfHeroes, price: 380, max_buy_num: 2 },
    { item_id: ItemConst.EQUIP_WAKEFUL, price: 80, max_buy_num: 5 },
    { item_id: ITEM_HERO_STAGE_BIG, item_num: 10, price: 120, max_buy_num: 5 },
    { item_id: vintageWine, item_num: 5, price: 150, max_buy_num: 5 },
    { item_id: starSand, item_num: 10, price: 90, max_buy_num: 5 },
  ],
  [HUNT_TAB_10204]: [
    { item_id: famousMount, price: 1800, max_buy_num: 1 },
    { item_id: whip, item_num: 5, price: 120, max_buy_num: 5 },
    { item_id: ItemConst.COST_RIDE_GRAIN, item_num: 20, price: 60, max_buy_num: 5 },
    { item_id: starStone, item_num: 10, price: 90, max_buy_num: 5 },
    { item_id: ironForMounts, item_num: 10, price: 80, max_buy_num: 5 },
    { item_id: bookPage, item_num: 20, price: 100, max_buy_num: 5 },
  ],
};
/**
 * Used for the price of the goods and for the shop's own row in the client's table, which must
 * name the same currency.
 */
const currencyOf = (subType: number) => (subType === HUNT_TAB_10204 ? score : COST_GOLD);
for (const [tab, shopId] of Object.entries(huntShops)) {
  // Object keys are strings, while wares and currencyOf work with numbers. Every tab in huntShops
  // needs an entry in wares, or the map below throws while the module loads.
  const subType = Number(tab);
  activityShops.push({
    bigType: HUNT_ACT,
    subType,
    shopId,
    shopType: ShopDataCenter.SHOP_TYPE_GENERAL,
    goods: wares[subType].map((goods) => ({ ...goods, price_type: currencyOf(subType) })),
    theme,
    showRewards: prizes,
    endTime: openFor(days),
  });
}

/** The hunt for treasures, in one of its themes. */
export const hunt = countDeeds(feature(), advance)
  .help(
    84,
    '寻宝奇兵',
    '首轮宝箱可免费开启，全部开启后消耗罗盘即可换新一轮。',
    '完成任务可获得罗盘。',
    '开启宝箱可获得寻宝积分，积分可在秘宝商店兑换名驹。',
  )
  .system(id.HUNT_ACTIVITY_RIDE, { name: '寻宝奇兵', isPart: true })
  .icon(id.HUNT_ACTIVITY_RIDE, { at: id.GENG_DUO, order: 20, until: (player) => endOf(player, { days }) })
  .activity(HUNT_ACT, HUNT_TAB_10201, { order: 1, days })
  .activity(HUNT_ACT, HUNT_TAB_10202, { order: 2, days, info: (player) => info(player, HUNT_TAB_10202) })
  .activity(HUNT_ACT, HUNT_TAB_10203, { order: 3, days, info: (player) => info(player, HUNT_TAB_10203) })
  .activity(HUNT_ACT, HUNT_TAB_10204, { order: 4, days })
  .table(tables.cfg_hunt_activity_icon, [{ theme_type: theme, icon: id.HUNT_ACTIVITY_RIDE }])
  .table(
    tables.cfg_hunt_activity_mission,
    missions.map(({ id: mission, deed, event_name, max_progress }) => ({
      id: mission,
      event_name,
      max_progress,
      link: linkTo(deed),
    })),
  )
  .sparseTable(
    tables.cfg_shop,
    Object.entries(huntShops).map(([tab, shop_id]) => ({ shop_id, use_currency: currencyOf(Number(tab)) })),
  )
  .sparseTable(tables.cfg_item, [
    {
      type_id: score,
      name: '寻宝积分',
      icon: 'token_20',
      color: 4,
      desc: '开启寻宝宝箱所得，可在秘宝商店兑换。',
      get_path: String(wayToActivity.huntBoxes),
    },
  ])
  .sparseTable(tables.cfg_huoqutujing_, [
    {
      ...wayIntoEvent(wayToActivity.huntBoxes, '宝箱迷阵', '开启宝箱可获得', id.HUNT_ACTIVITY_RIDE),
      link: `${id.HUNT_ACTIVITY_RIDE}|${HUNT_TAB_10203}`,
    },
  ])
  .answer(m_hunt_activity_fetch_tos, ({ type, id: wanted }, player) => {
    // The id means a box key or one of the two special numbers on this tab, but a mission on the
    // other. The shop tabs have nothing to fetch and are refused.
    if (type === HUNT_TAB_10203) return openBoxes(player, wanted);
    return type === HUNT_TAB_10202 ? takeMission(player, wanted) : refusal('商品不存在');
  });
