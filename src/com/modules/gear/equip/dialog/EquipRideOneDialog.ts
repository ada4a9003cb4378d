/*
 * Wraps `EquipRideOneListView` in a dialog with the same resources and background as
 * `EquipRideDialog`, but passes the opening on to the view and sends no request of its own.
 */
import { UrlConfig } from '#core/UrlConfig';
import { EquipRideOneDialogUI } from '#res/equip/EquipRideOneDialogUI';
import { EquipRideOneListView } from '../view/EquipRideOneListView.ts';

/** All mounts that there are. */
export class EquipRideOneDialog extends EquipRideOneDialogUI {
  private view!: EquipRideOneListView;

  protected override initData(): void {
    this.resName = [UrlConfig.RIDE_RES, UrlConfig.EQUIP_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
  }

  protected override initUI(): void {
    this.view = this.viewBox.addChild(new EquipRideOneListView());
  }

  override onOpen(): void {
    this.view.onOpen();
  }
}
