import type { ConfigManager } from '#core/config/ConfigManager';
import { HeroInfoStageSmallItemUI } from '#res/heroInfo/HeroInfoStageSmallItemUI';

/** The ball of a single small stage, for scenes that put such balls side by side themselves. */
export class HeroStageSmallItem extends HeroInfoStageSmallItemUI {
  /** Reached stages burn, and so does the next one, which alone names its number. */
  UpdateInfo({ stage }: Pick<ConfigManager.cfg_hero_stage, 'stage'>, currentStage: number): void {
    const isNext = stage === currentStage + 1;
    this.Clean();
    this.ballImg.skin = `heroInfo/img_${stage <= currentStage ? 18 : 19}.png`;
    if (isNext) this.stageTxt.text = String(stage);
    if (isNext || stage <= currentStage) this.ShowEffectCenter('jinjie', this.ballImg, true);
  }

  Clean(): void {
    this.ballImg.destroyChildren();
    this.stageTxt.text = '';
  }
}
