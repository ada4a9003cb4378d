/*
 * Draws one tab of the red packet dialog from its data: name, picture, selection and red point.
 * The id of the tab decides on the picture, its mirroring and which packets its red point stands
 * for.
 */
import { textColor } from '#core/util/palette';
import { FamilyRedPackTabItemUI } from '#res/familyRedPack/FamilyRedPackTabItemUI';
import type { UITabData } from '#ui/tabs/UITabData';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';

const { GET, SYS_REWARD } = FamilyRedPackDataCenter;

export class FamilyRedPackTabItem extends FamilyRedPackTabItemUI {
  /** The tab in the middle has a picture of its own, and the outer ones mirror each other. */
  UpdateItem({ childId, name }: UITabData, select: boolean): void {
    this.nameTxt.text = name;
    this.tabBtn.skin = `familyRedPack/top_btn${childId === GET ? 2 : 1}.png`;
    // A negative scaleX draws the picture to the left of its x, so x moves by the full width to
    // bring it back into the tab.
    const isMirrored = childId === SYS_REWARD;
    this.tabBtn.scaleX = isMirrored ? -1 : 1;
    this.tabBtn.x = isMirrored ? this.width : 0;
    this.isSelect = select;
    this.SetRedPoint(this, FamilyRedPackDataCenter.instance.isWaitingIn(childId));
  }

  set isSelect(value: boolean) {
    this.tabBtn.selected = value;
    this.nameTxt.color = value ? textColor.tabOn : textColor.tabOff;
  }
}
