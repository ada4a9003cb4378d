import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { m_fight_start_tos, p_fight_common } from '../fight/fightMessages.ts';

const usualScene = 'scene1';
const usualKind = 2;

/** Asks the server for a fight that is told instead of won: nobody chooses a line-up, and nothing waits for its start. */
export function askForStagedFight(matchType: number, target: number): void {
  if (LayerManager.rebackFight(matchType)) return;
  DispatchManager.dispatchEvent(ModuleCommand.FIGHT_START_LOADING, usualScene);
  const common_info = new p_fight_common({ scenename: usualScene, fightype: usualKind });
  const fight = new m_fight_start_tos({ match_type: matchType, target_id: target, target_args: [0], common_info });
  Connection.instance.sendMessage(fight);
}
