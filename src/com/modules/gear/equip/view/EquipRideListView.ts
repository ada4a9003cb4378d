/*
 * A screen that lists the player's mounts and has buttons to the stable, the book and two dialogs
 * that need mounts. OwnedList holds the list, the count and the box that hides worn mounts; it
 * calls back here to draw, and Refresh reads the box and hands it the entries that remain. So
 * initUI has to build it before onOpen or Refresh runs.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { EquipRideListViewUI } from '#res/equip/EquipRideListViewUI';
import { isTold } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../../ride/RideDataCenter.ts';
import { EquipRideItemVo } from '../EquipRideItemVo.ts';
import { EquipRideListItem2 } from './EquipRideListItem2.ts';
import { OwnedList } from './OwnedList.ts';

const { RIDE_STABLE, RIDE_TUJIAN_LEVEL } = PanelEventConstants;
/** The stable's red point of what is being trained. */
const training = 2;

/** All mounts of the player. */
export class EquipRideListView extends EquipRideListViewUI {
  private rides!: OwnedList<EquipRideListItem2>;

  protected override initUI(): void {
    const list = UIList.SetUIList(this, this.listBox, EquipRideListItem2);
    list.SetSpace(12, 12);
    // Room for the red points of the first line.
    list.SetPadding(8);
    // The screen passes itself because its own checkbox and count label are what OwnedList works
    // with.
    this.rides = new OwnedList(this, list, () => this.drawAnew());
  }

  protected override addClick(): void {
    const openStable = () => SystemAccess.gotoSystemPanelById(RIDE_STABLE);
    this.addOnClick(this, this.btnMajiu, openStable);
    this.addOnClick(this, this.imgNoAct, openStable);
    this.addOnClick(this, this.btnJiban, this.openBook);
    this.addOnClick(this, this.btnRecycle, () => this.openForMounts(ModuleCommand.OPEN_RIDE_RECYCLE_DIALOG));
    this.addOnClick(this, this.btnLianhua, () => this.openForMounts(ModuleCommand.OPEN_RIDE_LIANHUA_DIALOG));
  }

  override onOpen(): void {
    // Unticks the box before drawing, so the screen starts with worn mounts included and scrolled
    // to the top.
    this.rides.open();
  }

  protected override Refresh(): void {
    const mounts = RideDataCenter.instance.getAllMyRideList(false);
    // A worn mount drops out only while the box is ticked; one that nobody wears stays in either
    // case.
    const entries = mounts.map(EquipRideItemVo.of).filter(({ isWear }) => !isWear || !this.rides.isWornHidden);
    this.rides.show(entries);
    // Judged by `mounts`, not by `entries`: if all three of three mounts are worn and hidden, the
    // list is empty but this picture stays away.
    this.imgNoAct.visible = mounts.length === 0 && isTold(this);

    const isBookOpen = SystemAccess.isOpen(RIDE_TUJIAN_LEVEL);
    this.SetRedPoint(this.btnMajiu, RedPointMgr.ins.getRedNum(RIDE_STABLE, training) > 0);
    this.SetRedPoint(this.btnJiban, isBookOpen && RideDataCenter.instance.CheckTuJianLevelSum());
  }

  private openBook(): void {
    if (SystemAccess.isSysOpen(RIDE_TUJIAN_LEVEL)) this.dispatchEvent(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_DIALOG);
  }

  private openForMounts(event: EventName): void {
    // Both dialogs work on mounts the player has, so with none he gets a tip and no event is sent.
    if (RideDataCenter.instance.getAllMyRideList(false, false).length > 0) this.dispatchEvent(event);
    else TipsUtil.showTips('主公当前暂未获得坐骑');
  }
}
