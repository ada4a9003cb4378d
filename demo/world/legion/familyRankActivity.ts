import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { RankKeys } from '#core/constants/RankKeys';
import {
  m_family_buildup_fetch_toc,
  m_family_buildup_fetch_tos,
  m_family_buildup_info_toc,
  m_family_buildup_info_tos,
  m_family_buildup_update_toc,
} from '#modules/legion/familyRankActivity/familyRankActivityMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perWeek } from '../../server/World.ts';
import { cellOf, type Price, reward, rewardCells } from '../costs.ts';
import { type Debt, endings } from '../endings.ts';
import { usedUp } from '../items/items.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { placeBands } from '../rows.ts';
import { begunTasks, countDeeds, type Deed, TaskList } from '../tasks.ts';
import { endOfWeek } from '../time.ts';
import { gainsOfPost, hasComeAsMember, type Legion, legionFor, partings } from './legions.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, TREASURE_COMMON } = ItemConst;

const tabs = ['军团建设', '招贤纳士'];
/** The missions: type, deed, name, how often, and score. All scores together fill the seven marks of the bar evenly. */
const todo: readonly (readonly [type: number, deed: Deed, event_name: string, max_progress: number, scores: number])[] =
  [
    [1, 'donate', '军团捐献3次', 3, 20],
    [1, 'login', '登录游戏', 1, 10],
    [1, 'donate', '军团捐献5次', 5, 40],
    [2, 'hunt', '寻宝10次', 10, 40],
    [2, 'recruit', '招募武将5次', 5, 30],
  ];
const gainsOf = (scores: number): Price[] => [
  [COST_GOLD, scores],
  [COST_HERO_EXP, 50 * scores],
  [COST_SILVER, scores * 1000],
];
const missions = todo.map(([type, deed, event_name, max_progress, scores], index) => ({
  id: index + 1,
  type,
  deed,
  event_name,
  max_progress,
  scores,
  rewards: gainsOf(scores),
}));
const places = placeBands(500, 10);
const scored = [
  [TREASURE_COMMON, 10],
  [ITEM_HERO_STAGE_SMALL, 2],
  [ITEM_HERO_EXP_CARD, 1],
] as const;

const powerPerPoint = 7_000;

/** What a place adds for the head of the legion, and for a deputy. */
const gainsOfHead = (gold: number): Price => [COST_GOLD, gold * 2];
const gainsOfDeputy = (gold: number): Price => [COST_GOLD, gold];
const gainsOfPlace = (gold: number, player?: Player): Price[] => [
  ...gainsOfPost(player, gainsOfHead(gold), gainsOfDeputy(gold)),
  ...gainsOf(gold),
];

/** The player's part in this week's race. He first comes in the middle of one. */
const stateOf = perWeek((player, isFirst) =>
  isFirst && hasComeAsMember(player)
    ? begunTasks(player, missions, { login: 1, donate: 1, hunt: 4, recruit: 5 })
    : new TaskList(missions, { login: 1 }),
);
const debt: Debt = {
  name: '军团争锋',
  claim: (player) => legionFor(player) && missions.forEach(({ id }) => void claim(player, id)),
};
partings.push(debt);
endings.push({
  ...debt,
  endFor: endOfWeek,
  lists: [{ rankKey: RankKeys.RANK_KEY_FAMILY_RANK_ACTIVITY, bands: places, gainsOf: gainsOfPlace }],
});

const scoreOfUses = (player: Player) =>
  scored.reduce((sum, [typeId, score]) => sum + score * (usedUp(player).get(typeId) ?? 0), 0);

function scoreOf(player: Player): number {
  const list = stateOf(player);
  const done = missions.filter((mission) => list.statusOf(mission) !== MissionStatus.Running);
  return scoreOfUses(player) + done.reduce((sum, { scores }) => sum + scores, 0);
}

/** The points of a legion in the race. Stronger legions have more. */
export function raceOf(player: Player, { info }: Legion): { points: number; texts: string[] } {
  const isOwn = info === legionFor(player)?.info;
  return { points: Math.round(info.power / powerPerPoint) + (isOwn ? scoreOf(player) : 0), texts: [] };
}

const overview = (player: Player) =>
  legionFor(player) &&
  new m_family_buildup_info_toc({
    is_open: 1,
    end_time: endOfWeek(),
    score: scoreOf(player),
    mission_list: stateOf(player).records,
  });

function claim(player: Player, wanted: number): Answers {
  const list = stateOf(player);
  const [mission] = wanted > 0 ? list.take(wanted) : [];
  if (!mission) return refusal('任务未完成');
  return [new m_family_buildup_fetch_toc({ mission: list.recordOf(mission) }), ...reward(player, mission.rewards)];
}

function advance(player: Player, deed: Deed, times: number): Answers {
  if (!legionFor(player)) return undefined;
  const mission_list = stateOf(player).advance(deed, times);
  return mission_list.length > 0
    ? new m_family_buildup_update_toc({ score: scoreOf(player), mission_list })
    : undefined;
}

/** The race of the legions: members do missions for the place of theirs. */
export const familyRankActivity = countDeeds(feature(), advance)
  .help(121, '军团争锋', '活动期间完成任务可为军团增加积分。', '活动结束时按军团积分排名发放奖励。')
  .sparseTable(
    tables.cfg_family_buildup_act_missions,
    missions.map(({ deed, rewards, ...row }) => ({
      ...row,
      link: linkTo(deed),
      ...rewardCells(rewards),
    })),
  )
  .table(
    tables.cfg_family_buildup_act_missions_tab,
    tabs.map((mission_name, index) => ({ id: index + 1, mission_name })),
  )
  .sparseTable(
    tables.cfg_family_buildup_act_rewards,
    places.map(([from_rank, end_rank, gold]) => ({
      type: 10601,
      from_rank,
      end_rank,
      ower_reward_1: cellOf(gainsOfHead(gold)),
      ower2_reward_1: cellOf(gainsOfDeputy(gold)),
      ...rewardCells(gainsOf(gold)),
    })),
  )
  .table(
    tables.cfg_family_buildup_act_shop,
    scored.map(([item_id, score]) => ({ item_id, score })),
  )
  .answer(m_family_buildup_info_tos, (_, player) => overview(player))
  .answer(m_family_buildup_fetch_tos, ({ mission_id }, player) => claim(player, mission_id));
