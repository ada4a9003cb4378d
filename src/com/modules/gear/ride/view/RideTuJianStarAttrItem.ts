import type { AttributeStep } from '#modules/items/attributes/HeroLevelUpdateItem';
import { RideTuJianStarAttrItemUI } from '#res/ride/RideTuJianStarAttrItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** An attribute that a row of the star book gives, and what the next one makes of it. */
export class RideTuJianStarAttrItem extends RideTuJianStarAttrItemUI {
  UpdateItem({ data: { currentCfg, nextCfg, isMax } }: UIListItemData<AttributeStep>): void {
    this.oldTxt.text = currentCfg.line;
    this.nextBox.visible = !isMax;
    this.newTxt.text = nextCfg?.valString ?? '';
  }
}
