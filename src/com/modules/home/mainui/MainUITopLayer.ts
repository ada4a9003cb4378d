import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { engine } from '#engine/Engine';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { getMore, hasMore } from '#modules/rewards/tax/getMore';
import { TaxDataCenter } from '#modules/rewards/tax/TaxDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { mianui_topUI } from '#res/mainui/mianui_topUI';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { addDeveloperIcons } from './developerIcons.ts';
import { showAmount } from './showAmount.ts';

const { ITEM_TYPE_SILVER, ITEM_TYPE_GOLD } = GameConst;

interface ShownItems {
  type_id_1: number;
  type_id_2: number;
}

/** Who the player is, and two of the things that the player owns: silver and gold unless the dialog on top wants others. */
export class MainUITopLayer extends mianui_topUI {
  /** Closing all dialogs leaves the bar alone. */
  _hold_!: boolean;
  private type_id_1!: number;
  private type_id_2!: number;
  private roleHead!: RoleHeadItem;

  protected override initData(): void {
    this._hold_ = true;
    this.type_id_1 = ITEM_TYPE_SILVER;
    this.type_id_2 = ITEM_TYPE_GOLD;
  }

  protected override initUI(): void {
    this.zOrder = LayerManager.DIALOG_ZORDE_99990;
    this.mouseThrough = this.iconBox.mouseThrough = this.infoBox.mouseThrough = true;
    this.roleHead = this.headBox.addChild(new RoleHeadItem());
    this.roleHead.mouseEnabled = false;
    this.drawAnew();
    this.updateTaxDots();
    if (GlobalConfig.IsDebug) addDeveloperIcons();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.headBox, () => {
      // The guide's own scene has nothing behind the head. Pages have their way back at its place: a player who taps on
      // after leaving one doesn't mean the head either.
      if (!GuideConst.isWorldScene && !engine.pointer.hasSlipped)
        this.dispatchEvent(ModuleCommand.OPEN_ROLE_INFO_DIALOG);
    });
    this.addOnClick(this, this.btnItem1Add, () => getMore(this.type_id_1));
    this.addOnClick(this, this.btnItem2Add, () => getMore(this.type_id_2));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_TAX_INFO, this, this.updateTaxDots);
    this.addEventListener(ModuleCommand.UPDATE_TOP_LAYER_ITEM_SHOW, this, this.showItems);
    this.addEventListener(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, this, this.drawAnew);
  }

  /** Leaves the middle of the bar open, this wide, for the title of a screen. */
  leaveOpen(width: number): void {
    const { far, farther } = this;
    far.width = Math.max(0, (GlobalConfig.DeviceW - width) / 2 - far.x);
    farther.x = (GlobalConfig.DeviceW + width) / 2;
  }

  // ---- what is shown ----

  protected override Refresh(): void {
    const { myPower, myHead, myHeadFrame, myLevel, vipLevel } = DataCenter;
    this.fcPower.value = StringUtil.powerFormat(myPower);
    this.roleHead.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    this.updateName();
    this.updateExperience();
    this.showAmounts();
    this.showWaysToMore();
    GlobalConfig.updateRechargeStatus(vipLevel);
  }

  private showAmounts(): void {
    showAmount(this.imgItem1, this.item1Txt, this.type_id_1);
    showAmount(this.imgItem2, this.item2Txt, this.type_id_2);
  }

  private showWaysToMore(): void {
    this.btnItem1Add.visible = hasMore(this.type_id_1);
    this.btnItem2Add.visible = hasMore(this.type_id_2);
  }

  private updateName(): void {
    this.rolenametxt.text = roleState.myRoleName;
    CommonPrefixItem.newInstance(this.rolenametxt, { isleft: true });
    // Title, badge and name would be too much for one line.
    CommonPrefixItem.newInstance(this.badgeBox, { prefix: 0, qqvipId: -1 });
  }

  private updateExperience(): void {
    const { exp, nextExp } = DataCenter;
    const { width, graphics } = this.expBar;
    // The highest level has no next one.
    const ratio = nextExp > 0 ? Math.min(1, exp / nextExp) : 1;
    graphics.clear();
    graphics.drawRect(0, -1, Math.max(1, width * ratio), 10, ColorUtil.GOLD_COLOR);
  }

  /** Shows red points at the buttons by which more can be collected for free. */
  private updateTaxDots(): void {
    this.SetRedPoint(this.btnItem1Add, TaxDataCenter.instance.checkRed(this.type_id_1), 20, -4, 0.6);
    this.SetRedPoint(this.btnItem2Add, TaxDataCenter.instance.checkRed(this.type_id_2), 20, -4, 0.6);
  }

  /** Shows the two items in which the dialog on top deals. */
  private showItems({ type_id_1, type_id_2 }: ShownItems): void {
    // The ways to more of them may have opened since.
    this.showWaysToMore();
    const isSame = type_id_1 === this.type_id_1 && type_id_2 === this.type_id_2;
    // The amounts may have waited for a draw that has come to its end.
    if (isSame) this.showAmounts();
    if (!type_id_1 || !type_id_2 || isSame) return;
    this.type_id_1 = type_id_1;
    this.type_id_2 = type_id_2;
    this.updateTaxDots();
    this.drawAnew();
  }
}
