import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import type { KnownFoe } from '#modules/start/guide/standingAdvice';
import { LineUpFoeUI } from '#res/lineUp/LineUpFoeUI';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** Where those stand whom an enemy fears, if that matters. */
const rows = ['前排的', '后排的'];

/** An enemy at his place in the fight ahead. A tap tells who he is, and whom he fears. */
export class LineUpFoe extends LineUpFoeUI {
  private type?: ConfigManager.cfg_hero_base;
  private fears!: string;

  protected override addClick(): void {
    this.addOnClick(this, this, this.introduce);
  }

  /** Shows an enemy by the hero type that he looks like; nobody for 0. */
  show([typeId, career, row]: KnownFoe = [0, 0, 0], leader = 0): void {
    this.type = ConfigManager.cfg_hero_baseCache.get(typeId);
    this.visible = this.type !== undefined;
    if (!this.type) return;
    this.head.setInfoByCfg(this.type);
    // His career says how he fights, and stands where heads have their nation.
    this.head.nationImg.visible = false;
    this.careerImg.skin = `${UrlConfig.COMMON_PATH}career_${this.type.career}.png`;
    this.leaderTxt.visible = typeId === leader;
    this.fears = `${rows[row] ?? ''}${StringUtil.getJobTxt(career)}武将`;
  }

  /** Marks him if the player's line-up has somebody whom he fears. */
  daunt(isDaunted: boolean): void {
    this.dauntedTxt.visible = isDaunted;
  }

  private introduce(): void {
    if (!this.type) return;
    const { name, career } = this.type;
    TipsUtil.showTips(`${name}：${StringUtil.getJobTxt(career)}武将，怕${this.fears}`);
  }
}
