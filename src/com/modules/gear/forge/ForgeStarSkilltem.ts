import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { ForgeStarSkilltemUI } from '#res/forge/ForgeStarSkilltemUI';

const edge = 12;

/** A talent of a piece, and the star that opens it. Open ones are green. */
export class ForgeStarSkilltem extends ForgeStarSkilltemUI {
  show({ star, desc_1 }: Pick<ConfigManager.cfg_equip_star, 'star' | 'desc_1'>, level: number): void {
    const isOpen = star <= level;
    this.titleTxt.text = `升到 ${star} 星开启`;
    this.titleTxt.color = this.descTxt.color = isOpen ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML;
    this.descTxt.innerHTML = isOpen ? ColorUtil.ReplaceAttrHtml(desc_1) : desc_1;
    this.height = this.lines.height + 2 * edge;
  }
}
