import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideRecycleDialogUI } from '#res/ride/RideRecycleDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { UIPageView } from '#ui/UIPageView';
import { RideDataCenter } from '../RideDataCenter.ts';
import { rebirthGains } from '../rebirthGains.ts';
import { RideCardItem } from '../view/RideCardItem.ts';

/** Makes a trained mount as it was at first, and gives back what its training has taken. */
export class RideRecycleDialog extends RideRecycleDialogUI {
  private mounts!: UIPageView<RideCardItem>;
  private gains!: UIList<GoodsItem>;
  private shown!: GoodsVO | null;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
    this.isTopDialog = true;
    this.shown = null;
  }

  protected override initUI(): void {
    this.mounts = UIPageView.setUIPageView(this, this.boxHerosSrc, RideCardItem, this.showMount);
    this.gains = UIList.SetUIList(this, this.goodsList, GoodsItem);
    this.gains.SetRepeat(4, 2);
    this.gains.SetSpace(24, 16);
    this.gains.isBoxCenter = true;
    this.emptyView.UpdateInfo('主公,没有可重生的坐骑哦~');
  }

  protected override addClick(): void {
    this.showBox.on(EventType.CHANGE, this, this.Refresh);
    this.addOnClick(this, this.btnSrcLeft, () => this.mounts.turn(-1));
    this.addOnClick(this, this.btnSrcRight, () => this.mounts.turn(1));
    this.addOnClick(this, this.rebirthBtn, this.reborn);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RIDE_UPDATE_SUCCESS, this, this.Refresh);
    // The bag may tell of the mount after the answer.
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, ({ kind }: GoodsVO) => {
      if (kind === ItemConst.ITEM_KIND_RIDE) this.ApplyRefresh();
    });
  }

  /** Nothing of the former choice may be left: the button would send a mount that has just been reborn. */
  protected override Refresh(): void {
    const { instance: rides } = RideDataCenter;
    const mounts = rides.getAllMyRideList(this.showBox.selected, false).filter((mount) => rides.isTrained(mount));
    this.shown = null;
    this.gains.array = [];
    this.mounts.array = mounts;
    this.emptyView.visible = mounts.length === 0;
    this.footBox.visible = this.btnSrcLeft.visible = this.btnSrcRight.visible = mounts.length > 0;
    if (mounts.length > 0) this.mounts.scrollToIndex(Math.floor((mounts.length - 1) / 2), false, true);
  }

  private showMount({ data: mount }: UIListItemData<GoodsVO | null>): void {
    this.shown = mount;
    this.gains.array = mount ? rebirthGains(mount) : [];
  }

  private reborn(): void {
    const { shown } = this;
    if (!shown) return;
    if (shown.hero_id > 0) TipsUtil.showTips('乘骑中的坐骑不能进行重生');
    else RideDataCenter.instance.m_ride_upgrade_tos({ type: RideDataCenter.TYPE_RECYCLE, goods_id: shown.oid });
  }
}
