/*
 * Lists the offline rewards that CrossTeamDataCenter holds, drawing the whole list again on
 * Refresh, with a hint in its place when there are none.
 */
import { CrossTeamAwardDialogUI } from '#res/crossTeam/CrossTeamAwardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { CrossTeamDataCenter } from '../CrossTeamDataCenter.ts';
import { CrossTeamAwardItem } from '../view/CrossTeamAwardItem.ts';

/** Rewards of fights that the player's team has won while he was away. */
export class CrossTeamAwardDialog extends CrossTeamAwardDialogUI {
  private gains!: UIList<CrossTeamAwardItem>;

  protected override initUI(): void {
    this.gains = UIList.SetUIList(this, this.awardBox, CrossTeamAwardItem);
    this.gains.SetSpace(0, 8);
    this.emptyTips.UpdateInfo('主公，暂无挑战奖励哦~');
  }

  protected override Refresh(): void {
    // Before bossinfo has come, this counts as having no rewards, so the hint is shown.
    const gains = CrossTeamDataCenter.instance.bossinfo?.offline_rewards ?? [];
    this.gains.array = gains;
    this.emptyTips.visible = gains.length === 0;
  }
}
