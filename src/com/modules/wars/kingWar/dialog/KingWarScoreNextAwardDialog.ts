/*
 * Previews the player's own rewards for the round after the current one, in the rows of the reward
 * dialog; the list is built once, as the dialog is set up.
 */
import { KingWarPreviewDialogUI } from '#res/kingWar/KingWarPreviewDialogUI';
import { UIList } from '#ui/lists/UIList';
import { KingWarData } from '../KingWarData.ts';
import { AwardType, KingWarScoreAwardVo } from '../KingWarScoreAwardVo.ts';
import { KingWarScoreAwardItem } from '../view/KingWarScoreAwardItem.ts';

/** What the player can score in the next round. */
export class KingWarScoreNextAwardDialog extends KingWarPreviewDialogUI {
  protected override initUI(): void {
    const awards = UIList.SetUIList(this, this.list, KingWarScoreAwardItem);
    awards.SetSpace(0, 6);
    awards.parameter = true;
    // In round 1 this lists round 2. A round without rewards leaves the list empty, and the tip
    // shows.
    awards.array = KingWarScoreAwardVo.listOf(AwardType.Own, KingWarData.instance.round + 1);
    this.titleTxt.text = '次日奖励预览';
    this.emptyTips.UpdateInfo('没有更多奖励');
    this.emptyTips.visible = awards.length === 0;
  }
}
