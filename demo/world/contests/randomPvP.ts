import * as tables from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { m_random_pvp_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { RandomPvPDataCenter } from '#modules/contests/randomPvP/RandomPvPDataCenter';
import {
  type m_random_pvp_info_toc,
  m_random_pvp_new_season_toc,
  m_random_pvp_op_toc,
  m_random_pvp_op_tos,
} from '#modules/contests/randomPvP/randomPvPMessages';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { rewardCells } from '../costs.ts';
import { showGoods } from './arenaPrizes.ts';
import { endless, gradeOf, grades } from './duelGrades.ts';
import { bandRewards, bands, daily, missionList, takeGrade, takeMission } from './duelRewards.ts';
import { duelLevel, duelsOf, info, palace, seasonCountOf, start, tellOfSeason } from './duelSeason.ts';
import { beChallenged, duelType, earlierDuels, logsOf, search, showLogs } from './duels.ts';

// ---- requests ----

const { OP_TYPE_INFO, OP_TYPE_MATCH, OP_TYPE_LOGS, OP_TYPE_PALACE, OP_TYPE_MISSION_REWARD, OP_TYPE_GRADE_REWARD } =
  RandomPvPDataCenter;

/** The player's state as he asks for it. From then on the client knows his score. */
function answerInfo(player: Player): m_random_pvp_info_toc {
  const answer = info(player, OP_TYPE_INFO);
  duelsOf(player).toldScore = answer.cur_score;
  return answer;
}

const operations: Readonly<Record<number, (player: Player, request: m_random_pvp_op_tos) => Answers>> = {
  [OP_TYPE_INFO]: answerInfo,
  [OP_TYPE_MATCH]: search,
  [OP_TYPE_LOGS]: showLogs,
  [OP_TYPE_PALACE]: (player, { server_type, target_id }) => palace(player, server_type, target_id),
  [OP_TYPE_MISSION_REWARD]: (player, { target_id }) => takeMission(player, target_id),
  [OP_TYPE_GRADE_REWARD]: (player, { target_id }) => takeGrade(player, target_id),
};

// ---- tables ----

/** Duels between players of all servers, season by season. */
export const randomPvP = feature()
  .system(id.RANDOM_PVP, { name: '群雄逐鹿', about: '与各路诸侯随机对决。', level: duelLevel })
  .help(
    id.RANDOM_PVP,
    '群雄逐鹿',
    '点击“开始匹配”，与各服实力相近的主公一决高下。',
    '胜利可得积分，失败则会扣除。积分决定您的段位。',
    '每个段位的奖励每赛季可领取一次，每日任务每天更新。',
    '赛季持续一周，结束时按排名发放奖励，并重置积分。',
  )
  .table(
    tables.cfg_random_pvp,
    grades.map(({ rewards, ...grade }) => ({
      ...grade,
      pic_name: `name_${grade.id}`,
      pic_big_name: `grade_${grade.big_level}`,
      icon: `icon_${grade.big_level}`,
      icon_eff: 'random_pvp_grade',
      desc: grade.max_score === endless ? '天下无双' : '',
      ...rewardCells(rewards),
    })),
  )
  .table(tables.cfg_arena, [{ key: 'cs_random_show_goods', value: showGoods(bandRewards(bands[0][2])) }])
  .table(
    tables.cfg_random_pvp_reward,
    bands.map(([min_rank, max_rank, gold]) => ({ min_rank, max_rank, ...rewardCells(bandRewards(gold)) })),
  )
  .table(
    tables.cfg_random_pvp_task,
    daily.map(({ id: missionId, event_name, max_progress }) => ({ id: missionId, event_name, max_progress })),
  )
  .table(tables.cfg_pvp_map, [{ mapId: 1_100_001, match_type: duelType, scenename: 'desert', name: '群雄逐鹿' }])
  .newDay((player) => [missionList(player), ...tellOfSeason(player)])
  .enter((player) => void earlierDuels.remember(player))
  .enter((player) => [missionList(player), ...tellOfSeason(player)])
  .othersDo(1800, beChallenged)
  .answer(
    m_random_pvp_op_tos,
    (request, player) => operations[request.op_type]?.(player, request) ?? new m_random_pvp_op_toc(),
  )
  .opensWith(ModuleCommand.OPEN_RANDOM_PVP_SEASON_SELECT_DIALOG, (player) => seasonCountOf(player) - 1)
  .opensWith(ModuleCommand.OPEN_RANDOM_PVP_SCORE_CHANGE_DIALOG, () => ({ old_score: 1482, new_score: 1464 }))
  .opensWith(ModuleCommand.OPEN_RANDOM_PVP_SCORE_FIGHT_CHANGE_DIALOG, () => {
    const result = { is_success: true, my_old_score: 1482, my_new_score: 1507, new_pvp_grade: gradeOf(1507) };
    RandomPvPDataCenter.instance.fight_res = new m_random_pvp_fight_result_toc(result);
    return undefined;
  })
  .opensWith(ModuleCommand.OPEN_RANDOM_PVP_LOGS_DIALOG, (player) => ({ logs: logsOf(player) }))
  .opensWith(
    ModuleCommand.OPEN_RANDOM_PVP_NEW_SEASON_DIALOG,
    () => new m_random_pvp_new_season_toc({ reset_score: start.score, last_rank: start.lastRank }),
  );
