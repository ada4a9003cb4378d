import type { p_war_family_info } from '#core/net/sharedRecords';
import { WarAutoFamilyListItemUI } from '#res/warAuto/WarAutoFamilyListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A legion with what it holds in a war. */
export interface TargetLegion extends Pick<p_war_family_info, 'family_id' | 'family_name' | 'flag_name'> {
  readonly cityCount: number;
  /** The colour of its flag. */
  readonly side: number;
}

/** A legion that may be fought first. The parameter has the ids of those that are. */
export class WarAutoFamilyListItem extends WarAutoFamilyListItemUI {
  UpdateItem({ data, parameter: chosen }: UIListItemData<TargetLegion, ReadonlySet<number>>): void {
    this.imgFlag.skin = `worldMap/flag_bg${data.side}.png`;
    this.txtFlag.text = data.flag_name;
    this.txtFamilyName.text = data.family_name;
    this.txtNum.text = `城池：${data.cityCount}`;
    this.cb.selected = chosen.has(data.family_id);
  }
}
