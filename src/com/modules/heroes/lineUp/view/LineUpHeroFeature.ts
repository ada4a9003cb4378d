/*
 * Shows a hero type's name and feature, and fits its own height to the text.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { LineUpHeroFeatureUI } from '#res/lineUp/LineUpHeroFeatureUI';

/** What a hero is good at. */
export class LineUpHeroFeature extends LineUpHeroFeatureUI {
  private type!: ConfigManager.cfg_hero_base;

  /**
   * Must run before `initUI`, which reads the type.
   */
  protected override initData(type: ConfigManager.cfg_hero_base): void {
    this.type = type;
  }

  protected override initUI(): void {
    this.heroNameTxt.text = this.type.name;
    this.featurNameTxt.text = this.type.featur_name;
    this.featureTxt.innerHTML = this.type.feature_desc;
    // Measured last, since the height depends on the text just set.
    this.height = this.featureTxt.y + this.featureTxt.contextHeight;
  }
}
