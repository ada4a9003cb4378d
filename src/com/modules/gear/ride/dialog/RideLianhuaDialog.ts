/*
 * Lets the player tick mounts in a list and asks the server to smelt them after a confirmation.
 * The ticked ones are kept in `chosen`, as the same objects that the list shows. The cells get a
 * test and a toggle through the list's parameter, so they hold no state of their own for it.
 * Changes of the selection end in showChosen, which redraws the cells and the button.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideLianhuaDialogUI } from '#res/ride/RideLianhuaDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { RideLianhuaItem } from '../view/RideLianhuaItem.ts';

const { TYPE_LIANHUA } = RideDataCenter;

/** Smelts mounts that nobody has trained, which brings books of skills. */
export class RideLianhuaDialog extends RideLianhuaDialogUI {
  private mounts!: UIList<RideLianhuaItem>;
  /** The ticked mounts. */
  private chosen: GoodsVO[] = [];

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.mounts = UIList.SetUIList(this, this.listBox, RideLianhuaItem);
    this.mounts.SetSpace(0, 8);
  }

  protected override addClick(): void {
    this.showBox.on(EventType.CHANGE, this, this.Refresh);
    this.addOnClick(this, this.btnAll, this.chooseAll);
    this.addOnClick(this, this.btnLianhua, this.askForSmelting);
    // The skill preview has a button that leads to smelting, so it may already be open underneath.
    // Closing it first makes it come up anew.
    this.addOnClick(this, this.skillShowBtn, () => {
      this.dispatchEvent(ModuleCommand.CLOSE_RIDE_SKILL_SHOW_DIALOG);
      this.dispatchEvent(ModuleCommand.OPEN_RIDE_SKILL_SHOW_DIALOG);
    });
  }

  /** Lists the mounts. Those of the bag come first, as only they can be smelted. What is ticked stays so. */
  protected override Refresh(): void {
    // The argument is the state of the check box, whose CHANGE event runs Refresh again.
    const mounts = RideDataCenter.instance.getAllMyRideList(this.showBox.selected).reverse();
    const ticked = new Set(this.chosen.map(({ oid }) => oid));
    // Ticks are carried over by oid, since the new list may hold other objects for the same
    // mounts. Taking the objects from the new list is what lets `includes` work in the cells and
    // in toggle. A mount that is gone, hidden or no longer fit for smelting loses its tick.
    this.chosen = mounts.filter(
      (mount) => ticked.has(mount.oid) && RideDataCenter.instance.checkCanLianhua(mount, false),
    );
    this.mounts.parameter = {
      isChosen: (mount: GoodsVO) => this.chosen.includes(mount),
      toggle: this.toggle.bind(this),
    };
    this.mounts.array = mounts;
    this.showChosen();
    this.imgNoAct.visible = mounts.length === 0;
  }

  /**
   * Taking a tick away needs no check; setting one does. The flag is true here, where the player
   * picks a single mount, and false where many are checked at once.
   */
  private toggle(mount: GoodsVO): void {
    if (this.chosen.includes(mount)) this.chosen = this.chosen.filter((one) => one !== mount);
    else if (RideDataCenter.instance.checkCanLianhua(mount, true)) this.chosen.push(mount);
    this.showChosen();
  }

  private showChosen(): void {
    this.btnLianhua.gray = this.chosen.length === 0;
    this.mounts.refresh();
  }

  /**
   * Replaces the selection instead of adding to it. The list's entries are wrappers, and the mount
   * is in their `data`.
   */
  private chooseAll(): void {
    const shown = [...this.mounts.array.values()].map(({ data }) => data);
    this.chosen = shown.filter((mount) => RideDataCenter.instance.checkCanLianhua(mount, false));
    if (this.chosen.length === 0) TipsUtil.showTips('没有可炼化的坐骑');
    this.showChosen();
  }

  private askForSmelting(): void {
    // The button is merely grey when nothing is ticked, so the click still gets here and is
    // answered with a hint. The question holds on to this array: a Refresh in the meantime puts a
    // new one into the field and leaves this one as it was.
    const { chosen } = this;
    if (chosen.length === 0) {
      TipsUtil.showTips('请选择需要炼化的坐骑');
      return;
    }
    TipsUtil.showDialog(this, '坐骑炼化后不可恢复,是否继续炼化', '确认炼化', () => {
      const goods_list = chosen.map(({ oid }) => oid);
      RideDataCenter.instance.m_ride_upgrade_tos({ type: TYPE_LIANHUA, goods_list });
    });
  }
}
