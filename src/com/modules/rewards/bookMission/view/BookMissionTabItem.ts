/*
 * Draws a chapter's tab in one of two looks: the name alone while its system is open, or the name
 * with the condition for opening it. The chapter's state decides between the completed mark and
 * the red dot, and selection recolours the labels.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { MissionStatus } from '#modules/start/mission/missions';
import { BookMissionTabItemUI } from '#res/bookmission/BookMissionTabItemUI';
import type { UITabData } from '#ui/tabs/UITabData';
import { BookMissionDataCenter } from '../BookMissionDataCenter.ts';
import { systemOf } from '../chapterSystem.ts';

/** A chapter of the mission book, by the name of its system. */
export class BookMissionTabItem extends BookMissionTabItemUI {
  UpdateItem({ data: row }: UITabData<ConfigManager.cfg_book_mission_chapter>, isSelected: boolean): void {
    const { name, isOpen, condition } = systemOf(row);
    const state = BookMissionDataCenter.instance.getSystemState(row.chapter);
    this.labDesc.text = this.openTxt1.text = name;
    // With a string pattern, `replace` changes only the first match: "A(B)(C)" becomes "A", then
    // "(B)(C)" on a second line.
    this.openTxt2.text = condition.replace('(', '\n(');
    this.labDesc.visible = isOpen;
    this.openTxt1.visible = this.openTxt2.visible = !isOpen;
    this.completeStateImg.visible = state === MissionStatus.Taken;
    this.SetRedPoint(this.tabBtn, state === MissionStatus.Ready);
    this.isSelect = isSelected;
  }

  set isSelect(value: boolean) {
    this.tabBtn.selected = value;
    this.labDesc.color = this.openTxt1.color = this.openTxt2.color = value ? textColor.onPaper : ColorUtil.FONT_WHITE2;
  }
}
