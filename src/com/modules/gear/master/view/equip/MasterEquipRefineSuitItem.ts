/*
 * Shows one suit with its condition as the title and its attributes below, in green when it is
 * active and in muted colours when not. The row then sets its own height to fit the text.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterEquipRefineSuitItemUI } from '#res/master/MasterEquipRefineSuitItemUI';

const edge = 12;

/** What a number of places give together when they are refined to a level. */
export class MasterEquipRefineSuitItem extends MasterEquipRefineSuitItemUI {
  show(suit: ConfigManager.cfg_role_equip_refine_suit, isActive: boolean): void {
    this.titleTxt.text = `${suit.min_num}件精炼${suit.min_level}激活`;
    this.titleTxt.color = isActive ? ColorUtil.FONT_GREEN : ColorUtil.GRAY;
    this.descTxt.color = isActive ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML_2;
    const { instance: attributes } = FightAttrMgr;
    this.descTxt.innerHTML = attributes.attrVo2String(attributes.parseAttrVo(suit), '', '　');
    // Must follow the filling of descTxt, whose length decides the height: lines of 60 give a row
    // of 84.
    this.height = this.lines.height + 2 * edge;
  }
}
