/*
 * Shows the saved notice of a new season, with the score after the reset and the last rank, and
 * removes it from storage as soon as it is shown.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RandomPvPNewSeasonDialogUI } from '#res/randomPvP/RandomPvPNewSeasonDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import type { m_random_pvp_new_season_toc } from '../randomPvPMessages.ts';

/** Tells the player once that a new season has begun, and his place in the last one. */
export class RandomPvPNewSeasonDialog extends RandomPvPNewSeasonDialogUI {
  protected override initUI(): void {
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => this.close());
  }

  override onOpen({ reset_score, last_rank }: m_random_pvp_new_season_toc): void {
    this.txtScore.text = String(reset_score);
    this.txtRank.text = String(last_rank || '未上榜');
    // `RandomPvPDialog` looks for this saved notice whenever it opens, so without the removal it
    // would bring up the same season again.
    RandomPvPDataCenter.clearNewSeasonInfo();
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_RANDOM_PVP_NEW_SEASON_DIALOG);
  }
}
