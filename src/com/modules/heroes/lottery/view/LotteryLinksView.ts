/*
 * Leads from a recruitment page to three other places through events and the panel opener. The
 * kind given to `show` decides which pool dialog opens and whether the button for coming heroes is
 * visible. The shop button and its red mark don't depend on the kind.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { LotteryLinksViewUI } from '#res/lottery/LotteryLinksViewUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';

const { LOTTERY_NORMAL, OTHER_SHOP } = PanelEventConstants;

/** From a way of recruiting to what it can bring, to the heroes who are still to come, and to the shop of heroes. */
export class LotteryLinksView extends LotteryLinksViewUI {
  private kind!: number;

  protected override initData(): void {
    this.kind = -1;
  }

  protected override initUI(): void {
    // Read once when the view is built; `Refresh` updates only the red mark of this button, not
    // its visibility.
    this.btnShop.visible = GlobalConfig.showRecharge;
    this.lightButton(this.btnUnlockHero, true);
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnHelp, this.showPool);
    this.addOnClick(this, this.btnShop, () => SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.HERO_SHOP));
    this.addOnClick(this, this.btnUnlockHero, () => {
      this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_HERO_LOCK_DIALOG, LOTTERY_NORMAL);
    });
  }

  show(lotteryType: number): void {
    this.kind = lotteryType;
    this.btnUnlockHero.visible = lotteryType !== LotteryDataCenter.TYPE_LOTTERY_0;
  }

  protected override Refresh(): void {
    const isRed = RedPointMgr.ins.getRedNum(LOTTERY_NORMAL, ShopVO.HERO_SHOP) > 0;
    this.markButton(this.btnShop, isRed);
  }

  private showPool(): void {
    // The number of the nation chooses the dialog: above 0 the camp's dialog opens and receives
    // it, otherwise the normal one opens without a parameter. The kind is read at the tap, so the
    // latest `show` counts.
    const nation = LotteryDataCenter.nationOf(this.kind);
    if (nation > 0) this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_BETTER_REWARD_SHOW_DIALOG, nation);
    else this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_NORMAL_REWARD_SHOW_DIALOG);
  }
}
