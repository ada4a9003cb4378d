/*
 * Stands between the fight button and the fight when the player isn't prepared. It shows the terms
 * that bossTerms draws, and the player may follow them, cancel or fight all the same.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { leaveOnceWon } from '#modules/campaign/fight/leaveOnceWon';
import { HeroCollectMissionFightTipDialogUI } from '#res/heroCollect/HeroCollectMissionFightTipDialogUI';
import { followTerms, showTerms } from '../view/bossTerms.ts';
import { fightBoss } from '../view/fightBoss.ts';

/** The boss is at his full strength: the player may weaken him first. */
export class HeroCollectMissionFightTipDialog extends HeroCollectMissionFightTipDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override addEvent(): void {
    // Bound to the match type of this boss, so that other fights don't concern the dialog.
    leaveOnceWon(this, GameConst.MATCH_TYPE_HERO_COLLECT_MISSION_BOSS);
  }

  protected override addClick(): void {
    followTerms(this, ModuleCommand.CLOSE_HERO_COLLECT_MISSION_TIPS_DIALOG);
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnFight, () => {
      this.close();
      fightBoss();
    });
  }

  protected override Refresh(): void {
    showTerms(this, true);
  }
}
