/*
 * Shows one stage's talent as a list row, coloured by comparing the row's stage with the one that
 * the list passes as its parameter.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { MasterForgeAttrItemUI } from '#res/master/MasterForgeAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** The talent of a stage: green once the weapon has reached it. */
export class MasterForgeAttrItem extends MasterForgeAttrItemUI {
  UpdateItem({ data, parameter: reached }: UIListItemData<ConfigManager.cfg_sweapon_stage, number>): void {
    // With 3 reached, the rows of stages 1 to 3 are green and stage 4 is grey.
    this.descTxt.color = reached >= data.stage ? ColorUtil.FONT_GREEN : ColorUtil.GRAY;
    this.descTxt.innerHTML = `${StringUtil.numberToCN(data.stage)}阶天赋:${data.talent_desc}`;
  }
}
