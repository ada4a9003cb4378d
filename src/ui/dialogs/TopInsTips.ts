import { ConfigManager } from '#core/config/ConfigManager';
import type { EventName } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { FilterUtil } from '#core/util/FilterUtil';
import { Tween } from '#engine/core/Tween';
import { TopInsTipsUI } from '#res/base/TopInsTipsUI';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { blinkCloseHint } from './blinkCloseHint.ts';
import { darkenBelow } from './darkenBelow.ts';
import { leaveInPeace } from './leaveInPeace.ts';
import { PopUpWindows } from './PopUpWindows.ts';

const usualSound = 100;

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
