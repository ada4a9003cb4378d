import { ConfigManager } from '#core/config/ConfigManager';
import type { EventName } from '#core/EventData';
import { screenAround } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { FilterUtil } from '#core/util/FilterUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { TopInsTipsUI } from '#res/base/TopInsTipsUI';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import type { BaseDialog } from './BaseDialog.ts';
import { blinkCloseHint } from './blinkCloseHint.ts';
import { isFollowing } from './comingUp/turns.ts';
import { darkenBelow } from './darkenBelow.ts';
import { leaveInPeace } from './leaveInPeace.ts';
import { PopUpWindows } from './PopUpWindows.ts';

const usualSound = 100;

const slideMs = 250;

/**
 * The band behind rewards and results, with its title. While it lives, the role's power doesn't show by itself; when it
 * goes, the next pop-up comes.
 */
export class TopInsTips extends TopInsTipsUI {
  /** What opens its dialog, where that never waits for its turn: it doesn't end the turn of another one either. */
  openEvent?: EventName;

  protected override initUI(): void {
    this.mouseThrough = true;
    leaveInPeace(this);
    this.bg.skin = UrlConfig.getResCommon('reward_bg2.png');
    this.titleName.scale(0);
    this.timer.once(300, this, this.showTitle);
    blinkCloseHint(this.clickTipsIcon);
  }

  protected override onDisplay(): void {
    super.onDisplay();
    darkenBelow(this);
    if (isFollowing()) this.callLater(this.follow);
  }

  /** Comes in from the side: whoever has closed the one before sees that this is another, not the same one still. */
  private follow(): void {
    const dialog = screenAround(this) as BaseDialog;
    const { x } = dialog;
    dialog.x += dialog.width * dialog.scaleX;
    const slide = () => {
      if (dialog.isHeldBack) this.timer.frameOnce(1, this, slide);
      else Tween.to(dialog, { x }, slideMs, { ease: ease.quadOut });
    };
    this.timer.frameOnce(1, this, slide);
  }

  private showTitle(): void {
    this.titleName.scale(1.3);
    Tween.to(this.titleName, { scaleX: 1, scaleY: 1 }, 100);
  }

  /** Shows the title picture of that name and plays its sound: that of its number, if the table has it. */
  setTitleIcon(val: string): void {
    const sound = ConfigManager.cfg_musicCache.has(Number(val)) ? Number(val) : usualSound;
    GameSoundManager.instance.musicIdPlay(sound);
    this.titleName.skin = UrlConfig.getResCommon(val);
  }

  /** No sun shines on what was lost. */
  showLoss(): void {
    this.bg.filters = FilterUtil.nightFilter;
  }

  setIcon(val: string): void {
    this.icon.skin = UrlConfig.getResCommon(val);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChild);
    PopUpWindows.clearPopUpWindows(this.openEvent);
  }
}
