/*
 * Offers two difficulties and sends the chosen one to the server. A click doesn't close the
 * dialog: it stays until `UPDATE_MAZE_INFO` comes, whatever has caused that event.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { MazeChooseDiffucultDialogUI } from '#res/maze/MazeChooseDiffucultDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { hardShare, MazeDataCenter } from '../MazeDataCenter.ts';

/**
 * Follows `hardShare`: 1.5 gives "150%".
 */
const shares = { easy: '100%', hard: `${100 * hardShare}%` };

/** How hard the next floors shall be, and what they are worth for that. */
export class MazeChooseDiffucultDialog extends MazeChooseDiffucultDialogUI {
  protected override initUI(): void {
    // `as const` keeps each pair a tuple, so `text` and `share` have their own types instead of a
    // union.
    for (const [text, share] of [
      [this.htmlEasy, shares.easy],
      [this.htmlDiff, shares.hard],
    ] as const) {
      UIHTMLDiv.SetUIHTMLDiv(text, 20, textColor.onPaper, 8, 'center');
      const reward = ColorUtil.GetColorHtml(share, textColor.good);
      const strength = ColorUtil.GetColorHtml(share, textColor.number);
      text.innerHTML = `奖励系数：${reward}<br/>难度系数：${strength}`;
    }
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_MAZE_INFO, this, () => this.close());
  }

  protected override addClick(): void {
    // The argument is sent as `is_hard`.
    this.addOnClick(this, this.btnEasy, () => MazeDataCenter.instance.m_maze_pass_tos_req(false));
    this.addOnClick(this, this.btnDiff, () => MazeDataCenter.instance.m_maze_pass_tos_req(true));
  }
}
