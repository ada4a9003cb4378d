import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroStageTalentItemUI } from '#res/heroInfo/HeroStageTalentItemUI';

const edge = 12;

/** A talent and the stage that opens it. That of the present stage stands out. */
export class HeroStageTalentItem extends HeroStageTalentItemUI {
  show({ level, desc_1 }: ConfigManager.cfg_hero_stage_talent, isPresent: boolean): void {
    this.titleTxt.text = `升到${level}阶开启`;
    this.descTxt.innerHTML = isPresent ? ColorUtil.ReplaceAttrHtml(desc_1) : desc_1;
    this.height = this.lines.height + 2 * edge;
  }
}
