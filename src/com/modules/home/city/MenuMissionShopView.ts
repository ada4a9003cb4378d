import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { MissionShopDataCenter } from '#modules/shop/missionShop/MissionShopDataCenter';
import { menu_mission_shopUI } from '#res/mainui/menu_mission_shopUI';
import { openScreen } from '#ui/dialogs/openScreen';
import { TipsUtil } from '#ui/tips/TipsUtil';

const usualTitle = '超值特惠礼包';
/** How many characters of a rebate have room; longer ones are drawn smaller. */
const roomForRebate = 4;
/** The title stands above the rebate, or alone in the bubble. */
const titleY = { above: 7, alone: 22 };

/** The pedlar on the city's bridge with his special packs: the best rebate, and the time that is left. */
export class MenuMissionShopView extends menu_mission_shopUI {
  /** Ends of the packs on offer in server seconds; 0 has no end. */
  private ends!: number[];

  protected override initData(): void {
    this.ends = [];
  }

  protected override initUI(): void {
    this.visible = false;
    // Hears taps itself, as it reaches above the outline of the bridge, and hands them on to it.
    this.mouseEnabled = true;
    this.drawAnew();
  }

  protected override Refresh(): void {
    const { instance: shop } = MissionShopDataCenter;
    const packs = shop.getPacks(0);
    const rebates = packs.map(({ rebate }) => rebate);
    this.ends = packs.map(({ id }) => shop.getEndTimeById(id));
    const rebate = `${Math.max(0, ...rebates)}%`;
    this.num.value = rebate;
    this.num.scale(Math.min(1, roomForRebate / rebate.length));
    this.num.visible = this.rebateTxt.visible = packs.length > 0;
    this.timer.loop(1000, this, this.countDown);
    this.countDown();
  }

  private get isOffered(): boolean {
    return this.ends.some((end) => end === 0 || end >= roleState.serverTimeSeconds);
  }

  /** Shows how long packs are on offer. Without any, the pedlar doesn't come. */
  private countDown(): void {
    this.visible = this.isOffered && !GlobalConfig.is_ios_shenhe;
    const left = Math.max(0, ...this.ends) - roleState.serverTimeSeconds;
    const isRunning = left >= 0;
    if (!isRunning) this.timer.clear(this, this.countDown);
    this.tipicon.visible = isRunning;
    this.titleTxt.y = this.num.visible ? titleY.above : titleY.alone;
    this.titleTxt.text = isRunning ? DateUtil.GetHMS(left) : usualTitle;
  }

  openShop(): void {
    if (this.isOffered) openScreen(ModuleCommand.OPEN_MISSION_SHOP_DIALOG);
    else TipsUtil.showTips('暂无超值特惠礼包');
  }
}
