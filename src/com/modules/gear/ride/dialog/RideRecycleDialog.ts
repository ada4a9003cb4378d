/*
 * Offers trained mounts in a carousel and asks the server to reset the one in the middle. Refresh
 * fills the carousel, which reports the mount in the middle to showMount. That one stores it in
 * `shown` and lists what the player would get back. reborn works on `shown`, and the next Refresh
 * uses it to find the same place again.
 */
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Carousel } from '#modules/heroes/hero/Carousel';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideRecycleDialogUI } from '#res/ride/RideRecycleDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { rebirthGains } from '../rebirthGains.ts';
import { RideCardItem } from '../view/RideCardItem.ts';

/** Makes a trained mount as it was at first, and gives back what its training has taken. */
export class RideRecycleDialog extends RideRecycleDialogUI {
  private mounts!: Carousel<RideCardItem, GoodsVO>;
  private gains!: UIList<GoodsItem>;
  private shown: GoodsVO | null = null;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    const look = { left: this.btnSrcLeft, right: this.btnSrcRight, spaceX: 0 };
    this.mounts = new Carousel(this, this.boxHerosSrc, RideCardItem, look, (mount) => this.showMount(mount));
    this.gains = UIList.SetUIList(this, this.goodsList, GoodsItem);
    this.gains.SetRepeat(4, 2);
    this.gains.SetSpace(24, 16);
    this.gains.isBoxCenter = true;
    this.emptyView.UpdateInfo('主公,没有可重生的坐骑哦~');
  }

  protected override addClick(): void {
    this.showBox.on(EventType.CHANGE, this, this.Refresh);
    this.addOnClick(this, this.rebirthBtn, this.reborn);
  }

  /** The mount in the middle stays there as long as it can be reborn. */
  protected override Refresh(): void {
    const { instance: rides } = RideDataCenter;
    const mounts = rides.getAllMyRideList(this.showBox.selected, false).filter((mount) => rides.isTrained(mount));
    const { shown } = this;
    // With nothing shown yet, oid is compared with undefined and the place is -1. The same holds
    // when the mount has been reset, as the list keeps trained ones only. The carousel then starts
    // in the middle: place 2 of five mounts, place 1 of four.
    const place = mounts.findIndex(({ oid, hero_id }) => oid === shown?.oid && hero_id === shown.hero_id);
    const middle = Math.floor((mounts.length - 1) / 2);
    this.mounts.show(mounts, place < 0 ? middle : place);
    this.emptyView.visible = mounts.length === 0;
    this.footBox.visible = mounts.length > 0;
  }

  private showMount(mount: GoodsVO | null): void {
    this.shown = mount;
    // The button still answers, and tells why a ridden mount can't be reborn.
    this.rebirthBtn.gray = mount !== null && mount.hero_id > 0;
    // For null the list is emptied, so the gains of the last mount don't stay on screen.
    this.gains.array = mount ? rebirthGains(mount) : [];
  }

  private reborn(): void {
    // The mount is held in a constant, so the question and the request name the same one even if
    // the carousel moves on before the player answers.
    const { shown } = this;
    if (!shown) return;
    if (shown.hero_id > 0) {
      TipsUtil.showTips('乘骑中的坐骑不能进行重生');
      return;
    }
    TipsUtil.showDialog(this, `重生后${shown.name}将恢复初始状态，是否重生？`, '提示', () => {
      RideDataCenter.instance.m_ride_upgrade_tos({ type: RideDataCenter.TYPE_RECYCLE, goods_id: shown.oid });
    });
  }
}
