import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { roleState } from '#core/roleState';
import { Handler } from '#engine/core/Handler';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { isOutOfHand } from './truce.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { freeStates } from './WarTeams.ts';
import { m_wars_team_op_tos, type p_war_my_team } from './warsMessages.ts';

const { ROLE_TEAM_OP_ADD, ROLE_TEAM_OP_MDO } = WarCodes;

/** From a setting like `{1,20}|{2,30}`: the level that opens a team's place, counted from 1. */
export function levelOfTeam(place: number): number {
  const values = numberList(ConfigManager.cfg_wars_misc_configCache.get('war_auto_rule_open') ?? '');
  return values.find((_, index) => index % 2 === 1 && values[index - 1] === place) ?? 0;
}

/** Opens the editor for one of the player's teams in a war. The place behind the last one founds a new team. */
export function editTeam(warType: number, place: number): void {
  if (isOutOfHand(warType)) return;
  const { teams, type } = WarState.of(warType);
  const { teamsOf, Linetype } = type;
  if (isAway(teams.list[place])) return;
  const onSave = new Handler(null, saveTeam, [teamsOf]);
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG, [Linetype + place, onSave, teamsOf]);
}

/** Whoever marches or fights keeps his heroes. */
export function isAway(team: p_war_my_team | undefined): boolean {
  if (!team || freeStates.includes(team.status)) return false;
  TipsUtil.showTips('只能调整驻守状态下的部队');
  return true;
}

/** The player taps on an empty place among his teams. */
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
