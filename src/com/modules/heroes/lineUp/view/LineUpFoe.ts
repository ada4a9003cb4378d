import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { LineUpFoeUI } from '#res/lineUp/LineUpFoeUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type Fear, fearOf, isMet, wordsFor } from '../fears.ts';

/** An enemy at his place in the fight ahead. A tap tells who he is, and whom he fears. */
export class LineUpFoe extends LineUpFoeUI {
  private type?: ConfigManager.cfg_hero_base;
  private fear?: Fear;

  protected override addClick(): void {
    this.addOnClick(this, this, this.introduce);
  }

  /** Shows an enemy by the hero type that he looks like; nobody for 0. */
  show(typeId = 0, leader = 0): void {
    this.type = ConfigManager.cfg_hero_baseCache.get(typeId);
    this.fear = fearOf(typeId);
    this.visible = this.type !== undefined;
    if (!this.type) return;
    this.head.setInfoByCfg(this.type);
    // His career says how he fights, and stands where heads have their nation.
    this.head.nationImg.visible = false;
    this.careerImg.skin = `${UrlConfig.COMMON_PATH}career_${this.type.career}.png`;
    this.leaderTxt.visible = typeId === leader;
  }

  /** Marks him if the line-up has somebody whom he fears. Returns whom it lacks for that. */
  face(heroes: readonly (p_hero | null)[]): Fear | undefined {
    this.dauntedTxt.visible = this.fear !== undefined && isMet(this.fear, heroes);
    return this.dauntedTxt.visible ? undefined : this.fear;
  }

  private introduce(): void {
    if (!this.type) return;
    const { name, career } = this.type;
    const fear = this.fear ? `，怕${wordsFor(this.fear)}武将` : '';
    TipsUtil.showTips(`${name}：${StringUtil.getJobTxt(career)}武将${fear}`);
  }
}
