import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { roleState } from '#core/roleState';
import { Handler } from '#engine/core/Handler';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tellIfHosted } from './obstacles.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { freeStates } from './WarTeams.ts';
import { m_wars_team_op_tos, type p_war_my_team } from './warsMessages.ts';

const { ROLE_TEAM_OP_ADD, ROLE_TEAM_OP_MDO } = WarCodes;

/** The player's level that opens a place for a team; places count from 1. The setting looks like `{1,20}|{2,30}`. */
export function levelOfTeam(place: number): number {
  const values = numberList(ConfigManager.cfg_wars_misc_configCache.get('war_auto_rule_open') ?? '');
  return values.find((_, index) => index % 2 === 1 && values[index - 1] === place) ?? 0;
}

/** Opens the editor for a team, by its place from 0. The place behind the last team founds a new one. */
export function editTeam(warType: number, place: number): void {
  if (tellIfHosted(warType)) return;
  const { teams, type } = WarState.of(warType);
  const { teamsOf, Linetype } = type;
  if (tellIfAway(teams.list[place])) return;
  const onSave = new Handler(null, saveTeam, [teamsOf]);
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG, [Linetype + place, onSave, teamsOf]);
}

/** Whether a team marches or fights. Then its heroes can't be changed, and the player is told so. */
export function tellIfAway(team: p_war_my_team | undefined): boolean {
  if (!team || freeStates.includes(team.status)) return false;
  TipsUtil.showTips('只能调整驻守状态下的部队');
  return true;
}

/** To be called when the player taps on an empty place among his teams. */
export function addTeam(warType: number, place: number): void {
  const level = levelOfTeam(place + 1);
  if (level > roleState.myLevel) TipsUtil.showTips(`${level}级解锁`);
  else editTeam(warType, WarState.of(warType).teams.list.length);
}

function saveTeam(warType: number, lineUpType: number, heroIds: readonly number[]): void {
  const team_id = WarState.of(warType).teams.typeToTeamId.get(lineUpType) ?? 0;
  const op_type = team_id === 0 ? ROLE_TEAM_OP_ADD : ROLE_TEAM_OP_MDO;
  send(new m_wars_team_op_tos({ war_type: warType, op_type, team_id, hero_list: [...heroIds] }));
}
