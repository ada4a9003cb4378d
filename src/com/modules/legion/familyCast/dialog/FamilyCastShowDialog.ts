/*
 * Shows the boxes of the day, or says that there are none and closes. Opening asks the server for
 * the player's own state but doesn't wait for the answer: it draws at once from what the data
 * center holds.
 */
import { FamilyCastShowDialogUI } from '#res/familyCast/FamilyCastShowDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';
import { addWays, fillScreen, phaseText, showStones } from '../view/castScreen.ts';
import { FamilyCastShowRewardItem } from '../view/FamilyCastShowRewardItem.ts';

/** The statue in the evening, and its boxes for the legion. */
export class FamilyCastShowDialog extends FamilyCastShowDialogUI {
  override isLookup = true;
  private boxes!: UIList<FamilyCastShowRewardItem>;

  protected override initData(): void {
    fillScreen(this);
  }

  protected override initUI(): void {
    this.boxes = UIList.SetUIList(this, this.listBox, FamilyCastShowRewardItem);
    this.boxes.SetSpace(20, 12);
    addWays(this);
    // The timer only rewrites the countdown; onOpen also calls it directly, so that the text is
    // there before the first tick.
    this.timer.loop(1000, this, this.countDown);
  }

  override onOpen(): void {
    FamilyCastDataCenter.instance.m_family_cast_role_tos();
    this.countDown();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { cast_box_list, cast_level } = FamilyCastDataCenter.instance;
    // A missing list and an empty one count alike, and the return keeps the drawing below from a
    // dialog that has just closed.
    if (!cast_box_list?.length) {
      TipsUtil.showTips('本日活动未开启，请明日再来');
      this.close();
      return;
    }
    showStones(this);
    this.modelView.refresh();
    this.curLevelText.skin = `familyCast/level_text_${cast_level}.png`;
    this.boxes.array = cast_box_list;
  }

  private countDown(): void {
    // Once the end has passed, phaseText gives the bare name without the time in brackets.
    this.txtTimeCountDown.text = phaseText('显灵阶段：20:00-24:00', FamilyCastDataCenter.instance.castEndTime);
  }
}
