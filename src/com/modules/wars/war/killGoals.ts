/*
 * Picks the kill goals for the present world level and gives each row a state from the day's
 * kills, the fetched keys and the player's level. The numbers of the states double as sort order,
 * so changing one moves goals in the list.
 */
import { type cfg_war_kill_achievement, getCfgWarKillList } from '#core/config/tables/war';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { m_war_kill_info_toc } from './warMessages.ts';

/** States of a goal, in the order in which goals are listed. */
export enum KillGoalState {
  Reached = 1,
  Open = 2,
  Fetched = 3,
  Locked = 99,
}

export interface KillGoal {
  readonly row: cfg_war_kill_achievement;
  readonly kills: number;
  readonly state: KillGoalState;
}

export function killGoalRows(): readonly cfg_war_kill_achievement[] {
  changesWith(SocketCommand.WORLD_LEVEL_INFO);
  return getCfgWarKillList(DataCenter.world_level) ?? [];
}

/** What the player has reached today; nothing before the server has told his kills. */
export function killGoals(info: m_war_kill_info_toc | null): KillGoal[] {
  if (!info) return [];
  const { kill_num: kills, fetch_list } = info;
  const stateOf = ({ level_limit, key, kill_num }: cfg_war_kill_achievement) => {
    // The level comes first: a row above it is locked whatever the kills. Fetched is checked
    // before the kills are compared, or a rewarded goal would look reached again.
    if (level_limit > roleState.myLevel) return KillGoalState.Locked;
    if (fetch_list.includes(key)) return KillGoalState.Fetched;
    return kills >= kill_num ? KillGoalState.Reached : KillGoalState.Open;
  };
  const goals = killGoalRows().map((row): KillGoal => ({ row, kills, state: stateOf(row) }));
  // Equal states give 0, so the row's id decides between them.
  return goals.sort((one, other) => one.state - other.state || one.row.id - other.row.id);
}
