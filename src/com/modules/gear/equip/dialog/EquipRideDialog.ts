/*
 * Frames `EquipRideListView` with a title and a background; on opening, the view is opened first
 * and the mount information is requested after it.
 */
import { UrlConfig } from '#core/UrlConfig';
import { HeroActListDialogUI } from '#res/hero/HeroActListDialogUI';
import { RideDataCenter } from '../../ride/RideDataCenter.ts';
import { EquipRideListView } from '../view/EquipRideListView.ts';

/** The player's mounts. */
export class EquipRideDialog extends HeroActListDialogUI {
  private view!: EquipRideListView;

  protected override initData(): void {
    this.resName = [UrlConfig.RIDE_RES, UrlConfig.EQUIP_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
  }

  protected override initUI(): void {
    this.topIns.setTitle('坐 骑');
    this.view = this.viewBox.addChild(new EquipRideListView());
  }

  /**
   * Relies on `initUI` having put the view into its box.
   */
  override onOpen(): void {
    this.view.onOpen();
    RideDataCenter.instance.m_ride_info_tos();
  }
}
