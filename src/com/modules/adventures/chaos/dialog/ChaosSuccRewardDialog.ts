/*
 * Takes one reward out of the data center's queue at each opening and shows it: a chapter's after
 * a chest has opened, a level's at once. When it closes, it asks for the next opening as long as
 * the queue holds more, and otherwise leads to the chapters. Whether the list is visible tells
 * which phase the dialog is in, and so what a tap does.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { Sprite } from '#engine/display/Sprite';
import { Dialog } from '#engine/ui/Dialog';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChaosRewardDialogUI } from '#res/chaos/ChaosRewardDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { ChaosDataCenter } from '../ChaosDataCenter.ts';

const ofChapter = 1;
/**
 * Both times count from the start of openChest, so the second effect has 1600 - 650 = 950 ms
 * before the rewards take its place.
 */
const chestMs = { opens: 650, isEmpty: 1600 };

/** Shows the rewards for first clearings, one after the other, and then the chapters. */
export class ChaosSuccRewardDialog extends ChaosRewardDialogUI {
  private chest!: Sprite;

  protected override initData(): void {
    this.resName = [UrlConfig.FIGHT_SUCC_RES, UrlConfig.CHAOS_RES];
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    this.chest = this.addChild(new Sprite());
    UIHTMLDiv.SetUIHTMLDiv(this.tipstxt, 22, '#ffffff', 20, 'center');
  }

  /**
   * A tap on the dialog itself is handled like one beside it, so both go through the same two
   * steps.
   */
  protected override addClick(): void {
    this.addOnClick(this, this, this.tappedBeside);
  }

  /** The first tap opens the chest at once, the next one closes the dialog. */
  override tappedBeside(): void {
    // Only openChest hides the list. For a level it is visible from the start, and the first tap
    // closes the dialog already.
    if (this.list.visible) super.tappedBeside();
    else this.showRewards();
  }

  override onOpen(): void {
    // shift() removes the reward, so onClosed counts only those still waiting. With two in the
    // queue, the first closing finds 1 and opens the dialog again, the second finds 0 and goes on
    // to the chapters.
    const reward = ChaosDataCenter.instance.rewardList.shift();
    if (!reward) {
      this.close(Dialog.CLOSE);
      return;
    }
    const list = this.list.addChild(new CommonRewardList());
    list.size(this.list.width, this.list.height);
    list.setData(GoodsVO.GetPItemToVos(reward.gains));
    if (reward.reward_type === ofChapter) this.celebrateChapter();
    else this.celebrateLevel();
  }

  private celebrateChapter(): void {
    this.topIns.setIcon('reward_icon_0.png');
    this.topIns.setTitleIcon('reward_title_0.png');
    this.rewardtxt.text = '章节首通奖励';
    this.contents.visible = false;
    this.openChest();
  }

  /** Opens the chest, and then shows what was in it. */
  private openChest(): void {
    const { chest, list } = this;
    list.visible = this.topIns.clickTipsIcon.visible = false;
    chest.pos(this.width / 2, list.y + list.height / 2);
    this.ShowEffect('GuajiWorld_box', chest);
    this.timer.once(chestMs.opens, this, () => {
      chest.destroyChildren();
      this.ShowEffect('GuajiWorld_box_2', chest);
    });
    // A tap before this moment doesn't stop the timers. The second effect then starts in a chest
    // that is hidden, and this further call of showRewards changes nothing.
    this.timer.once(chestMs.isEmpty, this, this.showRewards);
  }

  /** Hides the chest, too: when its pictures came late, it would still stand in front of the rewards. */
  private showRewards(): void {
    this.chest.visible = false;
    this.list.visible = this.topIns.clickTipsIcon.visible = true;
  }

  private celebrateLevel(): void {
    const level = `Lv.${ChaosDataCenter.instance.chaosCopyInfo?.cur_level ?? 0}`;
    this.topIns.setTitleIcon('reward_title_1048.png');
    this.rewardtxt.text = '难度首通奖励';
    this.tipstxt.innerHTML = `恭喜首通混沌之地${ColorUtil.GetColorHtml(level, ColorUtil.GREEN)}难度`;
  }

  protected override onClosed(type?: string): void {
    // After a cancel nothing else opens, and the rewards still in the queue stay there.
    if (type === Dialog.CANCEL) return;
    if (ChaosDataCenter.instance.rewardList.length > 0) {
      this.dispatchEvent(ModuleCommand.OPEN_CHAOS_REWARD_DIALOG);
      return;
    }
    this.dispatchEvent(ModuleCommand.CLOSE_CHAOS_DIALOG);
    this.dispatchEvent(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
    // Sent after the opening, as only chapter cards that already listen can answer it.
    this.dispatchEvent(ModuleCommand.CHAOS_SHOW_EFFECT);
  }
}
