/*
 * Turns the steps of a bond's group into lines of text, one for each step, and shrinks the dialog
 * to fit them.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { RideTuJianLevelAttrDialogUI } from '#res/ride/RideTuJianLevelAttrDialogUI';
import { stepsOfBond } from '../codex.ts';
import { RideDataCenter } from '../RideDataCenter.ts';

const aroundText = 198;

/** What every step of a bond gives; those that are done are marked. */
export class RideTuJianLevelAttrShowDialog extends RideTuJianLevelAttrDialogUI {
  override onOpen(rowId: number): void {
    const group = ConfigManager.cfg_ride_tujian_levelSingleCache.get(rowId)?.tujian_group ?? 0;
    // This is a place in the group, compared with sort_index and not with level. If it is 2, the
    // steps with sort_index 1 and 2 turn green.
    const reached = RideDataCenter.instance.getTuJianGourpActiveId(RideDataCenter.TYPE_TUJIAN_LEVEL, group);
    const { instance: attributes } = FightAttrMgr;
    this.descHtml.innerHTML = stepsOfBond(group)
      .map((row) => {
        const gains = attributes.attrVo2String(attributes.parseAttrVo(row), '+', '　');
        const line = `${row.level}级图鉴加成：${gains}`;
        return row.sort_index <= reached ? ColorUtil.GetColorHtml(line, ColorUtil.FONT_GREEN) : line;
      })
      .join('<br/>');
    // Measured after the text is set. The dialog can only shrink: at a height of 600, text of 150
    // gives 348, while text of 500 leaves 600.
    this.fitHeight(Math.min(this.height, aroundText + this.descHtml.height));
  }
}
