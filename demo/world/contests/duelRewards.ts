import { ItemConst } from '#core/constants/ItemConst';
import { MissionConst } from '#core/constants/MissionConst';
import { RankKeys } from '#core/constants/RankKeys';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { m_random_pvp_update_toc } from '#modules/contests/randomPvP/randomPvPMessages';
import { m_simp_mission_list_toc } from '#modules/start/mission/missionMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Answers, type Player, perDay } from '../../server/World.ts';
import { type Price, reward } from '../costs.ts';
import { endings } from '../endings.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { placeBands } from '../rows.ts';
import { type Task, TaskList } from '../tasks.ts';
import { endOfDay, endOfWeek } from '../time.ts';
import { grades } from './duelGrades.ts';
import { type Duels, duelLevel, duelsOf, gradeRewards, rewardState } from './duelSeason.ts';

const { COST_GOLD, COST_MING_WANG, COST_SILVER } = ItemConst;

/** The missions of each day. */
export const daily: (Task & { event_name: string })[] = [
  { id: 1, deed: 'duel', max_progress: 3, event_name: '进行3场对决', rewards: [[COST_MING_WANG, 200]] },
  { id: 2, deed: 'wonDuel', max_progress: 1, event_name: '赢得1场对决', rewards: [[COST_SILVER, 50_000]] },
  { id: 3, deed: 'wonDuel', max_progress: 5, event_name: '赢得5场对决', rewards: [[COST_GOLD, 50]] },
  { id: 4, deed: 'duelInARow', max_progress: 2, event_name: '取得2连胜', rewards: [[COST_GOLD, 80]] },
];

/** The player's day. `inARow` is how many duels he has won since his last defeat. */
export const dayOf = perDay(() => ({ tasks: new TaskList(daily), inARow: 0, longestRow: 0 }));

/** The rewards of the ranks at the end of a season. */
export const bands = placeBands(1000, 200);
export const bandRewards = (gold: number): Price[] => [
  [COST_GOLD, gold],
  [COST_MING_WANG, 5 * gold],
  [COST_SILVER, 500 * gold],
];

export const missionList = (player: Player) =>
  new m_simp_mission_list_toc({
    mission_type: MissionConst.MISSION_TYPE_RANDOM_PVP,
    mission_list: dayOf(player).tasks.records,
  });

/** Tells the player which missions have come further, and which grades he can be rewarded for. */
export const changed = (duels: Duels, mission_list: p_simp_mission[] = []) =>
  new m_random_pvp_update_toc({ mission_list, grade_rewards: gradeRewards(duels) });

export function takeMission(player: Player, missionId: number): Answers {
  const { tasks } = dayOf(player);
  const taken = missionId > 0 ? tasks.take(missionId) : [];
  if (taken.length === 0) return refusal('任务尚未完成');
  const records = taken.map((task) => tasks.recordOf(task));
  return [
    changed(duelsOf(player), records),
    ...reward(
      player,
      taken.flatMap(({ rewards }) => rewards),
    ),
  ];
}

export function takeGrade(player: Player, gradeId: number): Answers {
  const duels = duelsOf(player);
  const grade = grades.find((one) => one.id === gradeId);
  if (!grade || rewardState(duels, grade) !== MissionStatus.Ready) return refusal('段位尚未达成');
  duels.takenGrades.add(grade.id);
  return [changed(duels), ...reward(player, grade.rewards)];
}

endings.push(
  {
    name: '群雄逐鹿',
    endFor: endOfWeek,
    claim(player) {
      if (roleOf(player).attr.level >= duelLevel) for (const grade of grades) takeGrade(player, grade.id);
    },
    lists: [{ rankKey: RankKeys.RANK_KEY_RANDOM_PVP_1, bands, gainsOf: bandRewards }],
  },
  {
    name: '群雄逐鹿每日任务',
    endFor: endOfDay,
    claim: (player) => daily.forEach(({ id }) => void takeMission(player, id)),
  },
);
