/*
 * Draws the tab of one team from its label, its index and whether it is selected. The grey follows
 * the same comparison as isOpen in WarUpActDialog, so both must change together.
 */
import { roleState } from '#core/roleState';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { WarUpActHeroTabItemUI } from '#res/warUpAct/WarUpActHeroTabItemUI';
import { emphasize } from '#ui/controls/emphasize';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A team to look at. Grey until the player's level opens it. */
export class WarUpActHeroTabItem extends WarUpActHeroTabItemUI {
  UpdateItem({ index, data }: UIListItemData<string>, isSelect: boolean): void {
    this.btn.label = data;
    // Index 0 asks for the level of team 1.
    this.btn.gray = WarDataCenter.instance.warAutoTeam(index + 1) > roleState.myLevel;
    this.isSelect = isSelect;
  }

  set isSelect(value: boolean) {
    emphasize(this.btn, value);
  }
}
