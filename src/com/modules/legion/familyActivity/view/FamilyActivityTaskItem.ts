/*
 * Draws one star of the activity's row from a gear's score. Whether it is the next or the chosen
 * one is decided by the caller, while the data center tells whether it is reached and what it
 * brings.
 */
import { goodsCell } from '#core/config/cells';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { FamilyActivityTaskItemUI } from '#res/familyActivity/FamilyActivityTaskItemUI';
import { FamilyActivityDataCenter } from '../FamilyActivityDataCenter.ts';

/** A score that brings something, as a star: it shines when the legion has reached it. */
export class FamilyActivityTaskItem extends FamilyActivityTaskItemUI {
  setInfo(gear: number, { isNext, isChosen }: { isNext: boolean; isChosen: boolean }): void {
    const center = FamilyActivityDataCenter.instance;
    // The next gear shines too, though it isn't reached: with 250 points 300 is bright and 400
    // gray.
    const isGray = !isNext && !center.isReached(gear);
    const first = goodsCell(center.rewardsOfGear(gear).reward_1 ?? '');
    this.iconImg.skin = first ? UrlConfig.getGoodsIconByTypeId(first.typeId) : '';
    this.iconImg.gray = isGray;
    this.taskImg.skin = `familyActivity/${isGray ? 'hui' : 'liang'}.png`;
    this.txtScore.text = GameValues.Num2String(gear, 2);
    this.inProgressImg.visible = isNext;
    this.selImg.visible = isChosen;
  }
}
