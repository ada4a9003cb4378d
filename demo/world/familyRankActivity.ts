import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_simp_mission } from '#core/net/sharedRecords';
import { FamilyRankActivityDataCenter } from '#modules/familyRankActivity/FamilyRankActivityDataCenter';
import {
  m_family_buildup_fetch_toc,
  m_family_buildup_fetch_tos,
  m_family_buildup_info_toc,
  m_family_buildup_info_tos,
  m_family_buildup_update_toc,
} from '#modules/familyRankActivity/familyRankActivityMessages';
import { FamilyTaskDataCenter } from '#modules/familyTask/FamilyTaskDataCenter';
import { m_family_task_do_tos } from '#modules/familyTask/familyTaskMessages';
import { type Answers, feature, type Player, perPlayer } from '../server/World.ts';
import { cellOf, type Price, reward } from './costs.ts';
import { legionFor } from './legions.ts';
import { refusal } from './refusal.ts';
import { roleOf } from './role.ts';
import { numbered, placeBands, rowsOf } from './rows.ts';
import { now } from './time.ts';

const { STATE_NORMAL, STATE_REWARD, STATE_COMPLETE } = FamilyRankActivityDataCenter;
const { TASK_TYPE_FAMILY_DONATE } = FamilyTaskDataCenter;
const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, TREASURE_COMMON } = ItemConst;

const tabs = ['军团建设', '招贤纳士'];
const donations = 1;
const missions = [
  { id: donations, type: 1, event_name: '军团捐献3次', max_progress: 3, scores: 20, link: `${id.FAMILY}|2`, done: 1 },
  { id: 2, type: 1, event_name: '累计登录2天', max_progress: 2, scores: 10, link: String(id.WELFARE), done: 2 },
  { id: 3, type: 1, event_name: '军团活跃达到200', max_progress: 200, scores: 40, link: `${id.FAMILY}|2`, done: 130 },
  { id: 4, type: 2, event_name: '寻宝10次', max_progress: 10, scores: 30, link: String(id.TREASURE), done: 4 },
  { id: 5, type: 2, event_name: '招募武将5次', max_progress: 5, scores: 20, link: String(id.LOTTERY_NORMAL), done: 5 },
];
const gainsOf = (scores: number): Price[] => [
  [COST_GOLD, scores],
  [ITEM_HERO_EXP_CARD, scores / 2],
  [COST_SILVER, scores * 1000],
];
const places = placeBands(500, 10);
const scored = [
  [TREASURE_COMMON, 10],
  [ITEM_HERO_STAGE_SMALL, 2],
  [ITEM_HERO_EXP_CARD, 1],
] as const;

const stateOf = perPlayer(() =>
  missions.map(({ id: mission, done, max_progress }) => {
    const status = done >= max_progress ? STATE_REWARD : STATE_NORMAL;
    return new p_simp_mission({ id: mission, status, cur_progress: done });
  }),
);

const scoreOf = (player: Player) =>
  stateOf(player).reduce((sum, { status }, index) => sum + (status === STATE_NORMAL ? 0 : missions[index]!.scores), 0);

const overview = (player: Player) =>
  legionFor(player, roleOf(player)) &&
  new m_family_buildup_info_toc({
    is_open: 1,
    end_time: now() + 3 * 86_400,
    score: scoreOf(player),
    mission_list: stateOf(player),
  });

function claim(player: Player, wanted: number): Answers {
  const mission = stateOf(player).find((one) => one.id === wanted);
  if (mission?.status !== STATE_REWARD) return refusal('任务未完成');
  mission.status = STATE_COMPLETE;
  const { scores } = missions.find((one) => one.id === wanted)!;
  return [new m_family_buildup_fetch_toc({ mission }), ...reward(player, gainsOf(scores))];
}

function countDonation(player: Player): Answers {
  const mission = stateOf(player).find((one) => one.id === donations)!;
  const { max_progress } = missions.find((one) => one.id === donations)!;
  if (mission.status !== STATE_NORMAL) return undefined;
  mission.cur_progress += 1;
  if (mission.cur_progress === max_progress) mission.status = STATE_REWARD;
  return new m_family_buildup_update_toc({ score: scoreOf(player), mission_list: [mission] });
}

/** The race of the legions: members do missions for the place of theirs. */
export const familyRankActivity = feature()
  .help(121, '军团冲榜', '活动期间完成任务可为军团增加积分。', '活动结束时按军团积分排名发放奖励。')
  .table(
    tables.cfg_family_buildup_act_missions,
    rowsOf(
      tables.cfg_family_buildup_act_missions,
      missions.map(({ done: _, ...row }) => ({ ...row, ...numbered('reward_', gainsOf(row.scores).map(cellOf)) })),
    ),
  )
  .table(
    tables.cfg_family_buildup_act_missions_tab,
    tabs.map((mission_name, index) => ({ id: index + 1, mission_name })),
  )
  .table(
    tables.cfg_family_buildup_act_rewards,
    rowsOf(
      tables.cfg_family_buildup_act_rewards,
      places.map(([from_rank, end_rank, gold]) => ({
        type: 10601,
        from_rank,
        end_rank,
        ower_reward_1: cellOf([COST_GOLD, gold * 2]),
        ower2_reward_1: cellOf([COST_GOLD, gold]),
        ...numbered('reward_', gainsOf(gold).map(cellOf)),
      })),
    ),
  )
  .table(
    tables.cfg_family_buildup_act_shop,
    scored.map(([item_id, score]) => ({ item_id, score })),
  )
  .answer(m_family_buildup_info_tos, (_, player) => overview(player))
  .answer(m_family_buildup_fetch_tos, ({ mission_id }, player) => claim(player, mission_id))
  .follows(m_family_task_do_tos, ({ type_id }, player) =>
    type_id === TASK_TYPE_FAMILY_DONATE ? countDonation(player) : undefined,
  )
  .enter(overview);
