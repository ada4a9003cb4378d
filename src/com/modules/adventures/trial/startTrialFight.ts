/*
 * Requests a watched tower fight, handing over the pass, its scene and the difficulty.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';

/** Fights for a pass at a difficulty, for the player to watch. */
export function startTrialFight({ pass, scenename }: ConfigManager.cfg_climb_tower, difficulty: number): void {
  // The command in finishevent, sent as text, names the result dialog that is to follow the fight.
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CLIMB_TOWER, pass, {
    scenename,
    targetname: `第${pass}关`,
    finishevent: String(ModuleCommand.OPEN_TRIAL_RESULT_DIALOG),
    target_arg: difficulty,
  });
}
