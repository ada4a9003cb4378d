/*
 * Shows the statue while it can be cast, with its level, its six parts and the player's stones.
 * Opening asks the server for the states of the legion and the player, and draws what is known
 * until the answers come. A timer ticks each second, and when the evening begins it closes this
 * screen and may hand over to the boxes.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { isCovered } from '#core/sight';
import { FamilyCastDialogUI } from '#res/familyCast/FamilyCastDialogUI';
import { FamilyCastDataCenter, positions } from '../FamilyCastDataCenter.ts';
import { addWays, fillScreen, phaseText, showStones } from '../view/castScreen.ts';
import { FamilyCastPosItem } from '../view/FamilyCastPosItem.ts';

/** The statue by day: its parts, which the members cast. */
export class FamilyCastDialog extends FamilyCastDialogUI {
  private parts!: readonly FamilyCastPosItem[];
  /** Whether the screen was opened before the evening, when the boxes come. */
  private isDay = false;

  protected override initData(): void {
    fillScreen(this);
  }

  protected override initUI(): void {
    const places = [this.posBox1, this.posBox2, this.posBox3, this.posBox4, this.posBox5, this.posBox6];
    // The part numbers start at 1 and the boxes at index 0, so part 1 goes into posBox1.
    this.parts = positions.map((pos, index) => places[index].addChild(new FamilyCastPosItem(pos)));
    addWays(this);
    this.timer.loop(1000, this, this.countDown);
  }

  protected override addClick(): void {
    // Position 0 names no single part, as these count from 1; the flag asks for all waiting
    // rewards at once.
    this.addOnClick(this, this.btnFetch, () => FamilyCastDataCenter.instance.m_family_cast_fetch_tos(0, true));
  }

  override onOpen(): void {
    FamilyCastDataCenter.instance.m_family_cast_info_tos();
    FamilyCastDataCenter.instance.m_family_cast_role_tos();
    // Fixed at opening, so a screen opened after 20:00 doesn't close itself at the next tick.
    this.isDay = !FamilyCastDataCenter.instance.isShowCast();
    this.Refresh();
    this.countDown();
  }

  protected override Refresh(): void {
    showStones(this);
    this.txtToday.text = FamilyCastDataCenter.instance.usedToday;
    const { cast_level, max_cast_level } = FamilyCastDataCenter.instance;
    const isHighest = cast_level >= max_cast_level;
    this.modelView.refresh();
    this.curLevelText.skin = `familyCast/level_text_${cast_level}.png`;
    // Held at the highest level: if that is 6, level 3 shows 4 as the next one, and level 6 shows
    // 6 again.
    this.nextLevelText.skin = `familyCast/level_text_${Math.min(max_cast_level, cast_level + 1)}.png`;
    this.levelBox.visible = !isHighest;
    this.maxLevelBox.visible = isHighest;
    for (const part of this.parts) part.update();
    this.btnFetch.gray = !FamilyCastDataCenter.instance.hasReward;
  }

  /** Counts down to the evening. Then the boxes take the place of this screen, if the player looks at it. */
  private countDown(): void {
    const { castShowTime } = FamilyCastDataCenter.instance;
    this.txtTimeCountDown.text = phaseText('铸像阶段：00:00-20:00', castShowTime);
    if (!this.isDay || !FamilyCastDataCenter.instance.isShowCast()) return;
    // Cleared first, so the change to the evening happens once per opening.
    this.isDay = false;
    // Looked up before the dialogs close, since closing changes what covers what.
    const isInSight = !isCovered(this);
    this.dispatchEvent(ModuleCommand.CLOSE_FAMILY_CAST_PLAY_DIALOG);
    this.close();
    // Goes the same way as a tap on the statue: as it is evening now, the controller asks for the
    // boxes and opens them when the answer has some.
    if (isInSight) this.dispatchEvent(ModuleCommand.ON_CLICK_FAMILY_CAST_MODEL);
  }
}
