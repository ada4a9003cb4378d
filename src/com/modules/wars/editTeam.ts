import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { Handler } from '#engine/core/Handler';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { m_wars_team_op_tos } from './warsMessages.ts';

/** Opens the editor for one of the player's teams in a war, by its place. The first free place is that of a new team. */
export function editTeam(warType: number, place: number): void {
  const { type, teams } = WarState.of(warType);
  const save = (lineUpType: number, hero_list: number[]) => {
    const team_id = teams.typeToTeamId.get(lineUpType) ?? 0;
    const op_type = team_id === 0 ? WarCodes.ROLE_TEAM_OP_ADD : WarCodes.ROLE_TEAM_OP_MDO;
    send(new m_wars_team_op_tos({ war_type: type.teamsOf, op_type, team_id, hero_list }));
  };
  const onSave = Handler.create(null, save, null, false);
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG, [type.Linetype + place, onSave, warType]);
}
