import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { CommonRewardDialogUI } from '#res/common/CommonRewardDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { noteOpening } from '#ui/dialogs/comingUp/turns';
import type { ItemStack } from '#ui/dialogs/DialogOpeners';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { CommonRewardList, excessOf } from './CommonRewardList.ts';
import { rewardHooks } from './rewardHooks.ts';

export interface RewardParam {
  goods: readonly GoodsVO[] | null;
  /** How the rewards were won: chooses the title. */
  get_type: number;
  /** A privilege that spared the player a cost, or would have; 0 for none. */
  privilege_id?: number;
  privilege_cost?: readonly ItemStack[] | null;
  rideSkillList?: readonly number[] | null;
  /** What the rewards were won for, in words. */
  occasion?: string;
}

const mostRows = 4;

/** The hint how to close the band makes room for two lines about a privilege. */
const hintBelowSavings = -44;

const commonHunt = 301;
const advancedHunt = 302;
/** Where the badges of privileges stand. */
const badges = { usual: { x: 480, y: -290 }, mystery: { x: 180, y: -180 } };

/**
 * What the player has just got, on a band across the screen. A tap anywhere closes it, but on an item, which shows its
 * tip.
 */
export class CommonRewardDialog extends CommonRewardDialogUI {
  private param!: RewardParam;
  private list!: CommonRewardList;
  private isLeaving = false;

  protected override initData(): void {
    this.isTopDialog = true;
    noteOpening(this);
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.topIns.setIcon('reward_icon_0.png');
    this.list = this.rewardPanel.addChild(new CommonRewardList());
    UIHTMLDiv.SetUIHTMLDiv(this.showtips, 24, ColorUtil.TOTAL_GREEN, 8, 'center');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
    this.addOnClick(this, this.ok, () => this.close());
    this.addOnClick(this, this.continueBtn, this.onClickContinueBtn);
  }

  override onOpen(param: RewardParam): void {
    this.param = param;
    const goods = param.goods ?? [];
    const rideSkills = param.rideSkillList ?? [];
    this.makeRoom(excessOf(goods.length + rideSkills.length, mostRows));
    this.list.setData(goods, null, rideSkills);
    this.setSavingLine();
    this.setOccasion();
    this.setTitle();
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [true, 'CommonRewardDialog']);
  }

  /** The band is as high as its rewards ask for, and grows and shrinks up and down. */
  private makeRoom(excess: number): void {
    for (const grown of [this.topIns, this.rewardPanel, this.list]) grown.height += excess;
    for (const lower of [this.ok, this.continueBtn, this.showtips, this.showtipsbg]) lower.y += excess;
    this.fitHeight(this.height + excess);
  }

  private setTitle(): void {
    const { get_type: type } = this.param;
    const isHunt = type === commonHunt || type === advancedHunt;
    this.setBtnVisible(isHunt);
    this.topIns.setTitleIcon(`reward_title_${isHunt ? 0 : type}.png`);
    const several = type === commonHunt ? 15 : 10;
    const times = rewardHooks.treasure.isSingleDraw() ? 1 : several;
    this.continueBtn.label = `再寻宝${times}次`;
    this.continueBtn.gray = isHunt && !rewardHooks.treasure.canDrawAgain(type === commonHunt);
  }

  /** Shows or hides the buttons. Without them, the band says how to close it. */
  protected setBtnVisible(visible: boolean): void {
    this.ok.visible = this.continueBtn.visible = visible;
    this.topIns.clickTipsIcon.visible = !visible;
  }

  // ---- what a privilege spares ----

  private get privilege() {
    const { privilege_id: id = 0, goods } = this.param;
    return GlobalConfig.showRecharge && id > 0 && goods?.length ? rewardHooks.privileges.getInfoVo(id) : null;
  }

  private setSavingLine(): void {
    const { privilege, showtips } = this;
    const [stack] = this.param.privilege_cost ?? [];
    this.showtipsbg.visible = showtips.visible = privilege !== null && stack !== undefined && stack.num > 0;
    if (!privilege || !stack) return;
    this.topIns.clickTipsIcon.bottom = hintBelowSavings;
    const { name, showUINum } = GoodsVO.GetVoByTypeId(stack.type_id, stack.num);
    const offer = ColorUtil.GetColorHtml('【激活后可领取】', ColorUtil.FONT_RED_ITEM);
    showtips.innerHTML = privilege.isActivate
      ? `特权打折节省：【${name}x${showUINum}】(已激活)`
      : `【${name}x${showUINum}】已存入【${privilege.cfg.name}】<br>${offer}`;
  }

  /** Tells what the rewards were won for, in the place of the line about a privilege. */
  private setOccasion(): void {
    const { occasion } = this.param;
    if (!occasion) return;
    this.showtips.visible = true;
    this.showtips.innerHTML = ColorUtil.GetColorHtml(occasion, ColorUtil.FONT_WHITE);
  }

  // ---- end ----

  private onClickContinueBtn(): void {
    // The dialog stays open while savings fly to their privilege: a second press would pay for another hunt.
    if (this.isLeaving) return;
    rewardHooks.treasure.drawAgain(this.param.get_type === commonHunt);
    this.close();
  }

  /** First shows how the savings of a privilege that isn't active yet fly to its badge. */
  override close(type?: string): void {
    if (this.isLeaving || this.destroyed) return;
    this.isLeaving = true;
    const leave = () => this.trueClose(type);
    if (!this.param || !this.showtips.visible || !this.privilege || this.privilege.isActivate) {
      leave();
      return;
    }
    const { privilege_id: id = 0 } = this.param;
    const isMystery = id === rewardHooks.privileges.FOREVER_PRIVILEG_MYSTERY;
    const savings = { x: this.width / 2, y: this.showtipsbg.y };
    rewardHooks.putAside(this, savings, isMystery ? badges.mystery : badges.usual, id, leave);
  }

  private trueClose(type?: string): void {
    if (this.destroyed) return;
    const { goods, get_type: way = 0 } = this.param ?? {};
    this.dispatchEvent(ModuleCommand.CLOSED_COMMON_REWARD_TIP_DIALOG, [goods ?? []]);
    if (way === commonHunt || way === advancedHunt) this.dispatchEvent(ModuleCommand.TREASURE_EFFECT_CONTINUE);
    super.close(type);
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [false, 'CommonRewardDialog']);
  }
}
