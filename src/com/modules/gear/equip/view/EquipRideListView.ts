import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { EventType } from '#engine/core/EventType';
import { EquipRideListViewUI } from '#res/equip/EquipRideListViewUI';
import { isTold } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../../ride/RideDataCenter.ts';
import { EquipRideItemVo } from '../EquipRideItemVo.ts';
import { EquipRideListItem2 } from './EquipRideListItem2.ts';

const { RIDE_STABLE, RIDE_TUJIAN_LEVEL } = PanelEventConstants;
/** The stable's red point of what is being trained. */
const training = 2;

/** All mounts of the player. */
export class EquipRideListView extends EquipRideListViewUI {
  private rides!: UIList<EquipRideListItem2>;

  protected override initUI(): void {
    this.rides = UIList.SetUIList(this, this.listBox, EquipRideListItem2);
    this.rides.SetSpace(12, 12);
    // Room for the red points of the first line.
    this.rides.SetPadding(8);
  }

  protected override addClick(): void {
    const openStable = () => SystemAccess.gotoSystemPanelById(RIDE_STABLE);
    this.addOnClick(this, this.btnMajiu, openStable);
    this.addOnClick(this, this.imgNoAct, openStable);
    this.addOnClick(this, this.btnJiban, this.openBook);
    this.addOnClick(this, this.btnRecycle, () => this.openForMounts(ModuleCommand.OPEN_RIDE_RECYCLE_DIALOG));
    this.addOnClick(this, this.btnLianhua, () => this.openForMounts(ModuleCommand.OPEN_RIDE_LIANHUA_DIALOG));
  }

  protected override addEvent(): void {
    this.check.on(EventType.CHANGE, this, this.showFirst);
  }

  override onOpen(): void {
    this.check.selected = false;
    this.showFirst();
  }

  private showFirst(): void {
    this.drawAnew();
    this.rides.ScrollTo(0);
  }

  protected override Refresh(): void {
    const mounts = RideDataCenter.instance.getAllMyRideList(false);
    const entries = mounts.map(EquipRideItemVo.of).filter(({ isWear }) => !isWear || !this.check.selected);
    this.rides.array = entries;
    this.imgNoAct.visible = mounts.length === 0 && isTold(this);
    this.countTxt.text = `数量：${entries.length}`;

    const isBookOpen = SystemAccess.isOpen(RIDE_TUJIAN_LEVEL);
    this.SetRedPoint(this.btnMajiu, RedPointMgr.ins.getRedNum(RIDE_STABLE, training) > 0);
    this.SetRedPoint(this.btnJiban, isBookOpen && RideDataCenter.instance.CheckTuJianLevelSum());
  }

  private openBook(): void {
    if (SystemAccess.isSysOpen(RIDE_TUJIAN_LEVEL)) this.dispatchEvent(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_DIALOG);
  }

  private openForMounts(event: EventName): void {
    if (RideDataCenter.instance.getAllMyRideList(false, false).length > 0) this.dispatchEvent(event);
    else TipsUtil.showTips('主公当前暂未获得坐骑');
  }
}
