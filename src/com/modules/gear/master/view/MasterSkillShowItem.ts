/*
 * Shows the stars and the skill text of one row, then fits its own height to the text.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { MasterSkillShowItemUI } from '#res/master/MasterSkillShowItemUI';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { lit, StarRow } from './StarRow.ts';

const edge = 10;

/** The skill of a weapon at one of its stars. */
export class MasterSkillShowItem extends MasterSkillShowItemUI {
  show(row: ConfigManager.cfg_sweapon_star, isPresent: boolean): void {
    // Star 0 gets a single unlit star, as lit(0) would leave the row empty.
    new StarRow(this, this.starList, 4).show(row.star > 0 ? lit(row.star) : [false]);
    const text = MasterDataCenter.instance.getSkillLevelCfgByCfgSweaponStar(row)?.skill_desc ?? '';
    this.descTxt.color = isPresent ? ColorUtil.FONT_NORAML : ColorUtil.GRAY;
    this.descTxt.innerHTML = isPresent ? ColorUtil.ReplaceAttrHtml(text) : text;
    // Measured after the text is set: a text 50 high gives 70, an empty one 40.
    this.height = Math.max(this.descTxt.contextHeight, 20) + 2 * edge;
  }
}
