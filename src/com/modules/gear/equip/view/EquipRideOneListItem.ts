import { EquipRideOneListItemUI } from '#res/equip/EquipRideOneListItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { EquipRideItemVo } from '../EquipRideItemVo.ts';
import { showRide } from '../rideCard.ts';

/** The card of a kind of mount. */
export class EquipRideOneListItem extends EquipRideOneListItemUI {
  UpdateItem({ data }: UIListItemData<EquipRideItemVo>): void {
    showRide(this, data.type_id);
  }
}
