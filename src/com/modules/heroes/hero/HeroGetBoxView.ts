import type { ConfigManager } from '#core/config/ConfigManager';
import type { StageEvent } from '#engine/core/StageEvent';
import { HeroGetBoxViewUI } from '#res/hero/HeroGetBoxViewUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** How many chips of a hero the player has, and the way to more. */
export class HeroGetBoxView extends HeroGetBoxViewUI {
  private type!: ConfigManager.cfg_hero_base;
  private progress!: UIProgressBar;

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.expBar);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getImg, this.openPaths);
  }

  show(type: ConfigManager.cfg_hero_base, chips: number): void {
    this.type = type;
    this.progress.SetValue(chips, type.compose_chip_num);
    this.visible = true;
  }

  /** Stops the tap here, as the card below would answer it, too. */
  private openPaths(event: StageEvent): void {
    event.stopPropagation();
    TipsUtil.ShowPathTypeIdToTips(this.type.hero_chip_id);
  }
}
