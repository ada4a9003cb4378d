/*
 * Shows the hub as a list with one row for each system. The data centre builds and sorts the
 * systems anew at each call, so opening or refreshing the dialog puts newly opened ones in their
 * place. `checkGuide` looks for its row in that same order, which is why its index fits the list.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { GrowDialogUI } from '#res/grow/GrowDialogUI';
import { leaveMainPlace } from '#ui/dialogs/mainPlace';
import { UIList } from '#ui/lists/UIList';
import { GrowDataCenter } from '../GrowDataCenter.ts';
import { GrowItem } from '../view/GrowItem.ts';

/** The main tab for fights against the computer: all their systems, with what they bring. */
export class GrowDialog extends GrowDialogUI {
  static override readonly wideLayout: WideLayout = { hasSides: true };
  private list!: UIList<GrowItem>;

  protected override initData(): void {
    this.panelBgURL = GrowDataCenter.ground;
    this.resName = GrowDataCenter.instance.pictures;
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    this.topIns.closeBtn.visible = GlobalConfig.isYeGame;
    this.list = UIList.SetUIList(this, this.boxList, GrowItem);
    this.list.SetSpace(0, 8);
  }

  override onOpen(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_LAST_OPEN_MAIN);
    this.zOrder = LayerManager.STAGE_ZORDE_BOTTOM;
    this.mouseThrough = false;
    this.Refresh();
  }

  protected override Refresh(): void {
    this.list.array = GrowDataCenter.instance.systems;
  }

  /** Scrolls to the row of the system at which a guide points. */
  override checkGuide(): void {
    const step = GuideMgr.ins.getCurCfg();
    // A step for another screen gives 0, and a parameter that doesn't start with a number gives
    // NaN; both fail `system > 0`, so nothing scrolls.
    const system = step?.ui_name === this.name ? Number.parseInt(step.param, 10) : 0;
    const row = system > 0 ? GrowDataCenter.instance.systems.findIndex(({ sysID }) => sysID === system) : -1;
    if (row >= 0) this.list.ScrollTo(row);
    // Comes after the scroll, so that the base class works with the row already in its place.
    super.checkGuide();
  }

  override close(type?: string): void {
    leaveMainPlace(this, type);
    super.close(type);
  }
}
