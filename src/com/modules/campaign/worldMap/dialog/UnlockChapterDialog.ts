import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { dialogs } from '#engine/ui/dialogs';
import { MissionStatus } from '#modules/start/mission/missions';
import { UnlockChapterDialogUI } from '#res/guaJi/UnlockChapterDialogUI';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { OpenTipsEffectView } from '#ui/tips/OpenTipsEffectView';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';

const bannerY = 420;
const titleMs = 1500;
/** The chest drops to this height, below the title, and then opens. */
const chest = { y: 700, dropMs: 200, openMs: 1000 };
const withoutChestMs = 200;
const longestMs = 8000;
/** How long the dialog waits for the content of the chest. */
const answerMs = 1500;

/** A chapter is won: its title, and the chest that its last pass has earned. */
export class UnlockChapterDialog extends UnlockChapterDialogUI {
  private pass!: number;
  /** Whether a tap can close the dialog: not before the player has seen his reward. */
  private mayClose = false;

  protected override initData(): void {
    this.resName = ['GuajiWorld_box', 'GuajiWorld_bg'].map((name) => `${UrlConfig.EFFECT_PATH}${name}.atlas`);
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.bgMark, () => this.close());
  }

  /** Also without a chest: a reward of another kind may have come with the new chapter. */
  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CLOSED_COMMON_REWARD_TIP_DIALOG, this, () => this.close());
  }

  override onOpen(pass: number): void {
    this.pass = pass;
    this.imgBoxOpen.visible = false;
    if (!ConfigManager.cfg_main_battleCache.has(pass)) {
      console.error(`<<<<<<<<<没有关卡${pass}配置`);
      this.leave();
      return;
    }
    const banner = this.addChild(new OpenTipsEffectView());
    banner.y = bannerY;
    banner.setTitleImg(UrlConfig.getResUIUrl('warCityUnlock', 'city_pass.png'));
    GameSoundManager.instance.musicIdPlay(MusicUtil.GUAJIWORLD_CLEAR);
    this.timer.once(titleMs, this, this.showChest);
  }

  private showChest(): void {
    this.timer.once(longestMs, this, this.leave);
    const reward = GuaJiDataCenter.instance.getPassReward(this.pass);
    if (reward?.val !== MissionStatus.Ready) {
      this.timer.once(withoutChestMs, this, this.leave);
      return;
    }
    this.bgMark.visible = true;
    const box = this.ShowEffect('GuajiWorld_box', this, false, this.width / 2, chest.y - 100);
    Tween.to(box, { y: chest.y }, chest.dropMs);
    this.timer.once(chest.openMs, this, this.openChest, [reward.key]);
  }

  /**
   * Opens the chest and takes its reward. If the player could close the dialog before that comes, his hero would march on
   * behind the reward.
   */
  private openChest(rewardId: number): void {
    this.ShowEffect('GuajiWorld_box_2', this, true, this.width / 2, chest.y);
    this.addEventListener(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, this, this.onReward);
    this.timer.once(answerMs, this, this.letGo);
    GuaJiDataCenter.instance.m_main_battle_fetch_pass_tos(rewardId, false);
  }

  /** Hides the hint how to close this dialog, as the reward has its own. */
  private onReward(): void {
    this.clearTimer(this, this.letGo);
    this.mayClose = true;
    this.hint.visible = false;
  }

  private letGo(): void {
    this.mayClose = this.hint.visible = true;
  }

  /** Closes the dialog, unless the player still looks at his reward: then it closes with that. */
  private leave(): void {
    this.mayClose = true;
    if (!dialogs.getChildByName('CommonRewardDialog')) this.close();
  }

  override close(type?: string): void {
    if (this.mayClose) super.close(type);
  }
}
