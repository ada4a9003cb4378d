/*
 * Lists the ways to collect silver and shows how long it takes until more can be collected.
 * Opening asks the server for the state and draws what is already known. `Refresh` then passes the
 * ways to the list, whose `TaxItem` entries do the collecting, while a timer redraws the remaining
 * time each second. The forage dialog reuses the layout and replaces `kind`, `ask`, `Refresh` and
 * the hint.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TeHuiShopConst } from '#core/constants/TeHuiShopConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState, secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { TaxPanelUI } from '#res/tax/TaxPanelUI';
import { UIList } from '#ui/lists/UIList';
import { TaxDataCenter } from '../TaxDataCenter.ts';
import { TaxItem, type TaxWay } from '../view/TaxItem.ts';

/** The dialog for collecting silver. That for forage derives from it. */
export class TaxDialog extends TaxPanelUI {
  private ways!: UIList<TaxItem>;

  protected override initData(): void {
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    this.ways = UIList.SetUIList(this, this.itemBox, TaxItem);
    this.ways.SetSpace(8, 5);
    this.forage.visible = this.imgMark.visible = false;
    this.labTips.visible = GlobalConfig.showRecharge;
    this.showHint();
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected showHint(): void {
    this.tipstxt.text = this.rechargeHint;
    // Once the box is hidden, further calls stop here, so the dialog shrinks only once: from 600
    // with a box of 80 to 520, and not to 440 on the next refresh.
    if (this.rechargeHint || !this.hintBox.visible) return;
    this.hintBox.visible = false;
    this.fitHeight(this.height - this.hintBox.height);
  }

  /** A text about payments that bring the same item at present; empty if there are none. */
  protected get rechargeHint(): string {
    return '';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG, { child_id: TeHuiShopConst.KEY_DAILY_ACC_PAY });
    });
  }

  override onOpen(): void {
    this.ask();
    this.Refresh();
  }

  protected get kind(): number {
    return TaxDataCenter.TYPE_TAX_SILVER;
  }

  protected ask(): void {
    TaxDataCenter.instance.m_tax_silver_info_tos();
    this.timer.loop(1000, this, this.countDown);
  }

  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_SILVER;
  }

  protected override Refresh(): void {
    const { silverInfoList, isActive } = TaxDataCenter.instance;
    this.showWays(silverInfoList);
    this.imgMark.visible = isActive;
    this.showTime();
  }

  protected showWays(ways: readonly TaxWay[]): void {
    // `TaxItem` serves both dialogs and learns from this parameter whether it shows silver or
    // forage.
    this.ways.parameter = { kind: this.kind };
    this.ways.array = ways;
  }

  /** When the time is over, asks the server each second until it has told the next one. */
  private countDown(): void {
    this.showTime();
    const { refreshTime } = TaxDataCenter.instance;
    // A time of 0, as before the first answer, never leads to a request. The moment itself counts
    // as over: with a time of 1000, asking starts at server second 1000.
    if (refreshTime > 0 && refreshTime <= roleState.serverTimeSeconds) TaxDataCenter.instance.m_tax_silver_info_tos();
  }

  private showTime(): void {
    const left = secondsUntil(TaxDataCenter.instance.refreshTime);
    this.lblNextReady.text = left > 0 ? DateUtil.GetHMS(left) : '';
    this.labRefresh.visible = left > 0;
  }
}
