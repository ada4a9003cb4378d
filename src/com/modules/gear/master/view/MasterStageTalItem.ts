/*
 * Shows one stage's talent and the stage that opens it, then fits its own height to the content.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { MasterStageTalItemUI } from '#res/master/MasterStageTalItemUI';

const edge = 12;

/** The talent of a stage. */
export class MasterStageTalItem extends MasterStageTalItemUI {
  show({ stage, talent_desc }: ConfigManager.cfg_sweapon_stage, isReached: boolean): void {
    this.titleTxt.text = `升到${StringUtil.numberToCN(stage)}阶开启`;
    this.descTxt.color = isReached ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML;
    this.descTxt.innerHTML = talent_desc;
    this.height = this.lines.height + 2 * edge;
  }
}
