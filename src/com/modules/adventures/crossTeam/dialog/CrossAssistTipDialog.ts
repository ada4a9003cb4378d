/*
 * Keeps the match type of the fight result it is opened with, and on closing hands it with the
 * close reason to leaveFight.
 */
import { GameConst } from '#core/constants/GameConst';
import { Dialog } from '#engine/ui/Dialog';
import type { m_team_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { leaveFight } from '#modules/campaign/fight/resultButtons';
import { CrossAssistTipDialogUI } from '#res/crossTeam/CrossAssistTipDialogUI';

/** A victory that the player has helped to win, without a share of the gains. */
export class CrossAssistTipDialog extends CrossAssistTipDialogUI {
  private matchType!: number;

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
  }

  override onOpen({ match_type }: m_team_boss_fight_result_toc): void {
    this.matchType = match_type;
  }

  protected override onClosed(type?: string): void {
    const isTeamFight = this.matchType === GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM;
    // Cancelling after a team boss fight just closes the dialog; another close reason, or another
    // match type, leaves the fight as well.
    if (!isTeamFight || type !== Dialog.CANCEL) leaveFight(this.matchType, type);
  }
}
