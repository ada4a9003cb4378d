import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { MissionConst } from '#core/constants/MissionConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import {
  m_puzzle_activity_info_toc,
  m_puzzle_activity_light_up_tos,
  m_puzzle_activity_mission_fetch_tos,
} from '#modules/events/timeActivity/timeActivityMessages';
import { m_simp_mission_list_toc } from '#modules/start/mission/missionMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, reward, rewardCells, shortage } from '../costs.ts';
import { endings } from '../endings.ts';
import { way } from '../items/bag.ts';
import { chestOfHeroes, chestOfNations, puzzleItem } from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { refusal } from '../refusal.ts';
import { begunTasks, countDeeds, type Deed, TaskList } from '../tasks.ts';
import { endOfDay } from '../time.ts';
import { endOf } from './timeActivity.ts';

const [columns, lines] = [5, 3];
const pieces = columns * lines;
const group = 1;
const days = 6;

const rounds: readonly Price[] = [
  [ItemConst.COST_GOLD, 300],
  [chestOfHeroes, 1],
  [chestOfNations, 2],
];
const todo: readonly (readonly [deed: Deed, system: number])[] = [
  ['recruit', id.LOTTERY_NORMAL],
  ['hunt', id.TREASURE],
  ['fight', id.FIGHT_ROUND],
  ['raid', id.QUICK_FIGHT],
  ['forge', id.SMITHY],
];
const piecesFor = (mission: number): Price => [puzzleItem(1 + (mission % columns)), 2];
const missions = todo.map(([deed, system], index) => ({
  id: index + 1,
  deed,
  max_progress: 1,
  system,
  rewards: [piecesFor(index + 1), piecesFor(index + 3)],
}));
const forged = 5;

const stateOf = perPlayer((player) => ({ round: 1, lit: player.isNewcomer ? [] : [1, 2, 7, 8, 13] }));
/** The missions of a day. They bring fewer pieces than the picture needs, so it takes several days. */
const missionsOf = perDay((player, isFirst) =>
  isFirst
    ? begunTasks(
        player,
        missions,
        { recruit: 1, hunt: 1, fight: 1, forge: 1, raid: 1 },
        player.isNewcomer ? [] : [forged],
      )
    : new TaskList(missions),
);

function info(player: Player): m_puzzle_activity_info_toc {
  const { round, lit: ids } = stateOf(player);
  return new m_puzzle_activity_info_toc({ end_time: endOf(player, { days }), rewards_id: group, round, ids });
}

const missionList = (player: Player) =>
  new m_simp_mission_list_toc({
    mission_type: MissionConst.MISSION_TYPE_PUZZLE,
    mission_list: missionsOf(player).records,
  });

function light(player: Player, piece: number): Answers {
  const state = stateOf(player);
  if (piece < 1 || piece > pieces || state.lit.includes(piece)) return refusal('该碎片已点亮');
  if (state.round > rounds.length) return refusal('拼图已全部完成');
  const price: Price[] = [[puzzleItem(1 + ((piece - 1) % columns)), 1]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  state.lit.push(piece);
  const isComplete = state.lit.length === pieces;
  const gift = isComplete ? reward(player, [rounds[state.round - 1]]) : [];
  if (isComplete && state.round < rounds.length) Object.assign(state, { round: state.round + 1, lit: [] });
  return [...paid, info(player), ...gift];
}

function take(player: Player, wanted: number): Answers {
  const [mission] = wanted > 0 ? missionsOf(player).take(wanted) : [];
  if (!mission) return refusal('任务未完成');
  return [missionList(player), ...reward(player, mission.rewards)];
}

function advance(player: Player, deed: Deed, times: number): Answers {
  return missionsOf(player).advance(deed, times).length > 0 ? missionList(player) : undefined;
}

endings.push({
  name: '拼图寻宝',
  endFor: (player) => Math.min(endOfDay(), endOf(player, { days })),
  claim: (player) => missions.forEach(({ id: mission }) => void take(player, mission)),
});

/** A picture that players light piece by piece. */
export const puzzle = countDeeds(feature(), advance)
  .activity(ActBigType.LIMIT_TIME, ActSubType.PUZZLE, {
    order: 4,
    days,
    info: (player) => [info(player), missionList(player)],
    isWaiting: (player) => missionsOf(player).records.some(({ status }) => status === MissionStatus.Ready),
  })
  .sparseTable(tables.cfg_huoqutujing_, [
    {
      ...way(wayToActivity.puzzle, '拼图寻宝', '每日完成拼图任务可获得', id.LIMIT_TIME_ACT),
      link: `${id.LIMIT_TIME_ACT}|${ActSubType.PUZZLE}`,
    },
  ])
  .table(
    tables.cfg_time_activity_puzzle,
    Array.from({ length: pieces }, (_, index) => {
      const col = 1 + (index % columns);
      return { id: index + 1, col, row: 1 + Math.floor(index / columns), cost_item: puzzleItem(col) };
    }),
  )
  .table(
    tables.cfg_time_activity_puzzle_reward,
    rounds.map((gain, index) => ({ rewards_id: group, round: index + 1, reward_1: cellOf(gain) })),
  )
  .sparseTable(
    tables.cfg_time_activity_puzzle_mission,
    missions.map(({ id: mission, system, rewards }) => ({
      id: mission,
      skip_link: String(system),
      ...rewardCells(rewards),
    })),
  )
  .answer(m_puzzle_activity_light_up_tos, ({ id: piece }, player) => light(player, piece))
  .answer(m_puzzle_activity_mission_fetch_tos, ({ id: mission }, player) => take(player, mission));
