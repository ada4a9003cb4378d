import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { dialogs } from '#engine/ui/dialogs';
import { MissionStatus } from '#modules/start/mission/missions';
import { UnlockChapterDialogUI } from '#res/guaJi/UnlockChapterDialogUI';
import { GameSoundManager } from '#ui/GameSoundManager';
import { MusicUtil } from '#ui/MusicUtil';
import { OpenTipsEffectView } from '#ui/OpenTipsEffectView';
import { GuaJiDataCenter } from '../../guaJi/GuaJiDataCenter.ts';

const bannerY = 420;
const titleMs = 1500;
const chest = { y: 540, dropMs: 200, openMs: 1000 };
const withoutChestMs = 200;
const longestMs = 8000;

/** A chapter is won: its title, and the chest that its last pass has earned. */
export class UnlockChapterDialog extends UnlockChapterDialogUI {
  private pass!: number;
  /** Before that a tap would skip what the player has fought for. */
  private mayClose = false;

  protected override initData(): void {
    this.resName = ['GuajiWorld_box', 'GuajiWorld_bg'].map((name) => `${UrlConfig.EFFECT_PATH}${name}.atlas`);
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.bgMark, () => this.close());
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CLOSED_COMMON_REWARD_TIP_DIALOG, this, () => this.close());
    // The reward says by itself how it is closed.
    this.addEventListener(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, this, () => {
      this.hint.visible = false;
    });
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
    banner.setTitleImg(`${UrlConfig.BASE_RES_UI_URL}warCityUnlock/city_pass.png`);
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

  private openChest(rewardId: number): void {
    this.mayClose = this.hint.visible = true;
    this.ShowEffect('GuajiWorld_box_2', this, true, this.width / 2, chest.y);
    GuaJiDataCenter.instance.m_main_battle_fetch_pass_tos(rewardId, false);
  }

  /** While the player looks at his reward, this waits for him. */
  private leave(): void {
    this.mayClose = true;
    if (!dialogs.getChildByName('CommonRewardDialog')) this.close();
  }

  override close(type?: string): void {
    if (this.mayClose) super.close(type);
  }
}
