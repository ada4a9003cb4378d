/*
 * Draws one tab of a list of teams: the list gives its label and place, the player's level decides
 * on grey, and the selection on yellow or blue.
 */
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { WarUpActHeroTabItemUI } from '#res/warUpAct/WarUpActHeroTabItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { WarDataCenter } from '../../war/WarDataCenter.ts';

/** A team to look at. Grey until the player's level opens it. */
export class WarUpActHeroTabItem extends WarUpActHeroTabItemUI {
  UpdateItem({ index, data }: UIListItemData<string>, isSelect: boolean): void {
    this.btn.label = data;
    // Places count from 0, teams from 1. Reaching the required level exactly is enough.
    this.btn.gray = WarDataCenter.instance.warAutoTeam(index + 1) > roleState.myLevel;
    this.isSelect = isSelect;
  }

  set isSelect(value: boolean) {
    this.btn.skin = `common/btn${value ? 'Yellow' : 'Blue'}.png`;
    this.btn.labelColors = value ? ColorUtil.BUTTON_YELLOW : ColorUtil.BUTTON_BLUE;
  }
}
