/*
 * A list cell for a kind of mount, drawn by its type alone, without star or level. UpdateItem
 * keeps the type id, and a tap hands it to the tip about sources.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { EquipRideOneListItemUI } from '#res/equip/EquipRideOneListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../../ride/RideDataCenter.ts';
import type { EquipRideItemVo } from '../EquipRideItemVo.ts';
import { showRide } from '../rideCard.ts';

/** The card of a kind of mount. A tap tells where one comes from. */
export class EquipRideOneListItem extends EquipRideOneListItemUI {
  private typeId!: number;

  protected override addClick(): void {
    // The handler reads `typeId` when tapped, so a cell that has been given other data tells of
    // the mount it shows now.
    this.addOnClick(this, this, () => {
      const { TYPE_UPDATE_LEVEL } = RideDataCenter;
      if (SystemAccess.isSysOpen(PanelEventConstants.RIDE_FORGE, TYPE_UPDATE_LEVEL)) {
        TipsUtil.ShowPathTypeIdToTips(this.typeId);
      }
    });
  }

  UpdateItem({ data }: UIListItemData<EquipRideItemVo>): void {
    this.typeId = data.type_id;
    showRide(this, data.type_id);
  }
}
