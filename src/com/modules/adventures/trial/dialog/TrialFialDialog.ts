/*
 * Fills the general defeat dialog with the tower's match type and the victory condition of the
 * lost pass, and on closing hands the close type on with the command that opens the tower.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { FightFailDialog } from '#modules/campaign/fight/FightFailDialog';
import { backToScreen } from '#modules/campaign/fight/resultButtons';
import { TrialDataCenter } from '../TrialDataCenter.ts';

/** A lost fight in the tower: its condition, how near the player was, and ways to become stronger. */
export class TrialFialDialog extends FightFailDialog {
  override onOpen(): void {
    super.onOpen(GameConst.MATCH_TYPE_CLIMB_TOWER);
  }

  protected override get conditions(): readonly string[] {
    const { instance: trial } = TrialDataCenter;
    // The lost pass is the one after the last finished: with cur_pass 12 it is row 13, and without
    // a state row 1. Past the last row no condition is shown.
    const row = ConfigManager.cfg_climb_towerCache.get((trial.info?.cur_pass ?? 0) + 1);
    const condition = row ? trial.getCondition(trial.startInfo?.type ?? 1, row) : '';
    return condition ? [`通关条件：${GameValues.getvictoryMacroDesc(condition)}`] : [];
  }

  protected override onClosed(type?: string): void {
    super.onClosed(type);
    backToScreen(type, GameConst.MATCH_TYPE_CLIMB_TOWER, ModuleCommand.OPEN_TRIAL_DIALOG);
  }
}
