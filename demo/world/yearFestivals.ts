/*
 * Runs two festivals side by side, each with the same missions and shop goods but with its own
 * mission state for each player. The mission list reads that state, and a claim changes it in
 * place, so the next list shows what has been taken. Claim handlers and shops are registered in a
 * loop while the module loads; the feature at the end adds icons, activities and the mission
 * table.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_activity_time, p_item, p_simp_mission } from '#core/net/sharedRecords';
import type { m_activity_fetch_tos } from '#modules/activity/activityMessages';
import { festivalShop, festivals } from '#modules/festivalActivity/FestivalActivityDataCenter';
import { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/mission/missionMessages';
import { MissionStatus } from '#modules/mission/missions';
import { ShopDataCenter } from '#modules/shop/ShopDataCenter';
import { type Answers, feature, type Player, perPlayer } from '../server/World.ts';
import { activityRequests, activityShops } from './activityShop.ts';
import { type Price, reward } from './costs.ts';
import { refusal } from './refusal.ts';
import { rowsOf } from './rows.ts';
import { endOf } from './timeActivity.ts';

type Festival = (typeof festivals)[number];

const days = 4;
const { COST_GOLD, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;
/**
 * The order matters: a mission's id is its index plus one, in the players' state as well as in the
 * table. The progress a player starts with is in done, which is left out of the table rows.
 */
const missions = [
  { event_name: '登录游戏', max_progress: 1, link: String(id.WELFARE), done: 1 },
  { event_name: '招募武将5次', max_progress: 5, link: String(id.LOTTERY_NORMAL), done: 5 },
  { event_name: '寻宝10次', max_progress: 10, link: String(id.TREASURE), done: 6 },
  { event_name: '快速征战5次', max_progress: 5, link: String(id.QUICK_FIGHT), done: 1 },
];
/**
 * Serves both the rewards shown in the list and those paid out, so the two agree. Mission 2 gives
 * 100 of COST_GOLD, 40 hero experience cards and one 40010001.
 */
const gainsOf = (mission: number): Price[] => [
  [COST_GOLD, 50 * mission],
  [ITEM_HERO_EXP_CARD, 20 * mission],
  [40010001, 1],
];

const stateOf = perPlayer(
  () =>
    new Map(
      festivals.map(({ bigType }) => [
        bigType,
        missions.map(({ done, max_progress }, index) => {
          // With 5 of 5 the second mission can be claimed at once; with 6 of 10 the third is still
          // running.
          const status = done >= max_progress ? MissionStatus.Ready : MissionStatus.Running;
          const rewards = gainsOf(index + 1).map(([type_id, num]) => new p_item({ type_id, num }));
          return new p_simp_mission({ id: index + 1, status, cur_progress: done, rewards });
        }),
      ]),
    ),
);

/**
 * The lookup can't fail, as the state has an entry for each festival's bigType.
 */
const listOf = (player: Player, { bigType, missionsOf }: Festival) =>
  new m_simp_mission_list_toc({ big_type: missionsOf, mission_list: stateOf(player).get(bigType)! });

function take(player: Player, festival: Festival, wanted: number): Answers {
  const mission = stateOf(player)
    .get(festival.bigType)!
    .find((one) => one.id === wanted);
  // An unknown id finds no mission, so it is refused just like one that is unfinished or already
  // taken.
  if (mission?.status !== MissionStatus.Ready) return refusal('任务未完成');
  // Marked before the reward is paid, so a repeated claim is refused.
  mission.status = MissionStatus.Taken;
  return [
    new m_simp_mission_update_toc({ big_type: festival.missionsOf, mission }),
    ...reward(player, gainsOf(wanted)),
  ];
}

for (const festival of festivals) {
  // The id in the request is that of the mission to claim.
  activityRequests.set(festival.bigType, (player, request: m_activity_fetch_tos) => take(player, festival, request.id));
  activityShops.push({
    bigType: festival.bigType,
    subType: festival.shop,
    shopId: festivalShop,
    shopType: ShopDataCenter.SHOP_TYPE_GENERAL,
    goods: [
      { item_id: 40030001, price: 0, price_type: COST_GOLD, max_buy_num: 1 },
      { item_id: 40030002, price: 680, price_type: COST_GOLD, max_buy_num: 1 },
      { item_id: ITEM_HERO_STAGE_BIG, item_num: 10, price: 100, price_type: COST_GOLD, max_buy_num: 5 },
      { item_id: 12000101, item_num: 10, price: 80, price_type: COST_GOLD, max_buy_num: 10 },
      { item_id: 12000102, item_num: 5, price: 160, price_type: COST_GOLD, max_buy_num: 5 },
    ],
    // Worked out for each player when asked, from the same number of days as the icons.
    endTime: (player) => {
      const end_time = endOf(player, { days });
      return new p_activity_time({ act_status: 2, end_time, close_time: end_time });
    },
  });
}

/**
 * Taken by position: swapping the entries of festivals would swap their icons and order.
 */
const [newYear, winter] = festivals as unknown as readonly [Festival, Festival];

const until = (player: Player) => endOf(player, { days });

/** The festivals of the year, both at once for everybody to see. */
export const yearFestivals = feature()
  .icon(newYear.panel, { at: id.GENG_DUO, order: 30, until })
  .icon(winter.panel, { at: id.GENG_DUO, order: 40, until })
  .activity(newYear.bigType, newYear.missions, { order: 1, days, info: (player) => listOf(player, newYear) })
  .activity(newYear.bigType, newYear.shop, { order: 2, days })
  .activity(winter.bigType, winter.missions, { order: 1, days, info: (player) => listOf(player, winter) })
  .activity(winter.bigType, winter.shop, { order: 2, days })
  .table(
    tables.cfg_activity_mission,
    rowsOf(
      tables.cfg_activity_mission,
      festivals.flatMap(({ missions: type }) =>
        missions.map(({ done: _, ...row }, index) => ({ type, id: index + 1, ...row })),
      ),
    ),
  );
