import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { m_activity_fetch_tos } from '#modules/events/activity/activityMessages';
import { festivalShop, festivals } from '#modules/events/festivalActivity/FestivalActivityDataCenter';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward } from '../costs.ts';
import { endings } from '../endings.ts';
import { chestOfHeroes, chestOfNations, vintageWine, wine } from '../items/itemTypes.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { begunTasks, countDeeds, type Deed } from '../tasks.ts';
import { activityRequests, activityShops, openFor } from './activityShop.ts';
import { endOf } from './timeActivity.ts';

type Festival = (typeof festivals)[number];

const days = 4;
const { COST_GOLD, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;

/** The missions of both festivals. These run at the same time, so each asks for other deeds. */
const newYearTasks = tasksOf(
  [
    ['login', '登录游戏', 1],
    ['recruit', '招募武将5次', 5],
    ['hunt', '寻宝10次', 10],
    ['raid', '快速战斗5次', 5],
  ],
  (place) => [
    [COST_GOLD, 50 * place],
    [ITEM_HERO_EXP_CARD, 20 * place],
  ],
);
const winterTasks = tasksOf(
  [
    ['give', '赠送好友礼物3次', 3],
    ['forge', '强化或精炼装备10次', 10],
    ['train', '升级武将10次', 10],
    ['fight', '挑战15场战斗', 15],
  ],
  (place) => [
    [ITEM_HERO_STAGE_BIG, 2 * place],
    [wine, 5 * place],
  ],
);

function tasksOf(
  todo: readonly (readonly [deed: Deed, event_name: string, max_progress: number])[],
  rewardsAt: (place: number) => readonly Price[],
) {
  return todo.map(([deed, event_name, max_progress], index) => ({
    id: index + 1,
    deed,
    event_name,
    max_progress,
    rewards: rewardsAt(index + 1),
  }));
}

const missionsOf = ({ bigType }: Festival) =>
  bigType === ActBigType.FESTIVAL_ACT_YUANDAN ? newYearTasks : winterTasks;

const stateOf = perPlayer((player) => {
  const done = { login: 1, recruit: 5, hunt: 6, raid: 1, give: 1, forge: 4, train: 10 };
  return new Map(festivals.map((festival) => [festival.bigType, begunTasks(player, missionsOf(festival), done)]));
});

const listOf = (player: Player, { bigType, missionsOf }: Festival) =>
  new m_simp_mission_list_toc({ big_type: missionsOf, mission_list: stateOf(player).get(bigType)!.records });

function take(player: Player, festival: Festival, wanted: number): Answers {
  const list = stateOf(player).get(festival.bigType)!;
  const [task] = wanted > 0 ? list.take(wanted) : [];
  if (!task) return refusal('任务未完成');
  const mission = list.recordOf(task);
  return [new m_simp_mission_update_toc({ big_type: festival.missionsOf, mission }), ...reward(player, task.rewards)];
}

const until = (player: Player) => endOf(player, { days });

const advance = (player: Player, deed: Deed, times: number): Answers =>
  festivals.flatMap(({ bigType, missionsOf }) =>
    stateOf(player)
      .get(bigType)!
      .advance(deed, times)
      .map((mission) => new m_simp_mission_update_toc({ big_type: missionsOf, mission })),
  );

for (const festival of festivals) {
  endings.push({
    name: '节日庆典',
    endFor: until,
    claim: (player) => missionsOf(festival).forEach(({ id }) => void take(player, festival, id)),
  });
  activityRequests.set(festival.bigType, (player, request: m_activity_fetch_tos) => take(player, festival, request.id));
  activityShops.push({
    bigType: festival.bigType,
    subType: festival.shop,
    shopId: festivalShop,
    shopType: ShopDataCenter.SHOP_TYPE_GENERAL,
    goods: [
      { item_id: chestOfHeroes, price: 0, price_type: COST_GOLD, max_buy_num: 1 },
      { item_id: chestOfNations, price: 680, price_type: COST_GOLD, max_buy_num: 1 },
      { item_id: ITEM_HERO_STAGE_BIG, item_num: 10, price: 100, price_type: COST_GOLD, max_buy_num: 5 },
      { item_id: wine, item_num: 10, price: 80, price_type: COST_GOLD, max_buy_num: 10 },
      { item_id: vintageWine, item_num: 5, price: 160, price_type: COST_GOLD, max_buy_num: 5 },
    ],
    endTime: openFor(days),
  });
}

const [newYear, winter] = festivals as unknown as readonly [Festival, Festival];

/** The two festivals of the year. Both run at once, so that everybody can see them. */
export const yearFestivals = countDeeds(feature(), advance)
  .icon(newYear.panel, { at: id.GENG_DUO, order: 14, until })
  .icon(winter.panel, { at: id.GENG_DUO, order: 10, until })
  .activity(newYear.bigType, newYear.missions, { order: 1, days, info: (player) => listOf(player, newYear) })
  .activity(newYear.bigType, newYear.shop, { order: 2, days })
  .activity(winter.bigType, winter.missions, { order: 1, days, info: (player) => listOf(player, winter) })
  .activity(winter.bigType, winter.shop, { order: 2, days })
  .sparseTable(
    tables.cfg_activity_mission,
    festivals.flatMap((festival) =>
      missionsOf(festival).map(({ deed, rewards: _, ...row }) => ({
        type: festival.missions,
        ...row,
        link: linkTo(deed),
      })),
    ),
  );
