import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { LineUpFoeUI } from '#res/lineUp/LineUpFoeUI';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** An enemy at his place in the fight ahead. A tap tells who he is. */
export class LineUpFoe extends LineUpFoeUI {
  private type?: ConfigManager.cfg_hero_base;

  protected override addClick(): void {
    this.addOnClick(this, this, this.introduce);
  }

  /** Shows an enemy by the hero type that he looks like; nobody for 0. */
  show(typeId = 0): void {
    this.type = ConfigManager.cfg_hero_baseCache.get(typeId);
    this.visible = this.type !== undefined;
    if (!this.type) return;
    this.head.setInfoByCfg(this.type);
    // His career says how he fights, and stands where heads have their nation.
    this.head.nationImg.visible = false;
    this.careerImg.skin = `${UrlConfig.COMMON_PATH}career_${this.type.career}.png`;
  }

  private introduce(): void {
    if (this.type) TipsUtil.showTips(`${this.type.name}：${StringUtil.getJobTxt(this.type.career)}武将`);
  }
}
