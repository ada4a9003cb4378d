/*
 * Shows one travel mission as a list row and lets its single button do what the mission's state
 * allows. UpdateItem stores the mission and picks one of three looks; the later methods read that
 * stored mission, so it has to be set first. A mission under way runs a one-second timer that
 * redraws the remaining time and the price of hurrying. Taps go to the travel data centre as
 * requests, or raise the event that opens the choice of heroes.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState, secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { textColor } from '#core/util/palette';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TravelMissionItemUI } from '#res/travel/TravelMissionItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { finished, TravelDataCenter } from '../TravelDataCenter.ts';
import type { TravelMissionVo } from '../TravelMissionVo.ts';

const tickMs = 1000;
const looks = {
  offer: { skin: 'common/btnYellow.png', labelColors: textColor.labelYellow },
  accepted: { skin: 'common/btnGreen.png', labelColors: textColor.labelBlue },
};
/** The padding of the button's label beside the icon of a currency. */
const beside = '0,0,0,36';

/** A mission that is offered, under way or finished, with what can be done about it. */
export class TravelMissionItem extends TravelMissionItemUI {
  private mission!: TravelMissionVo;
  private stars!: UIList<StarListItem>;
  private progress!: UIProgressBar;

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.starList, StarListItem);
    this.xiaohaoItem.payAt(this.goBtn);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.timeBar, '');
  }

  protected override addClick(): void {
    // Bound once for the row's life: act looks up the mission at the tap, so a reused row acts on
    // the one it shows.
    this.addOnClick(this, this.goBtn, this.act);
  }

  /** Stops the countdown: the row may show another mission next. */
  Clean(): void {
    this.timer.clear(this, this.tick);
    this.progress.ClearVlaue();
  }

  /**
   * No doingInfo means an offer, status finished a reward to claim, and anything else a mission
   * under way, the only case with a countdown.
   */
  UpdateItem({ data: mission }: UIListItemData<TravelMissionVo>): void {
    this.mission = mission;
    const { cfg, star, doingInfo } = mission;
    this.bg.skin = `common/item_bg_color_${star}.png`;
    this.missionTitle.text = cfg?.name ?? '';
    // The stars' list needs only a length: 4 stars give four entries of true.
    this.stars.array = Array.from({ length: star }, () => true);
    this.goodBox.SetGoodsVoData(GoodsVO.GetGoodsByString(cfg?.rewards ?? ''));
    this.xiaohaoItem.visible = doingInfo === null;
    this.doingBox.visible = doingInfo !== null && doingInfo.status !== finished;
    this.labTips.text = doingInfo ? fetchAllHint() : '';
    Object.assign(this.goBtn, doingInfo ? looks.accepted : looks.offer);
    // The currency icon belongs to the price of hurrying, so it shows only while the mission is
    // under way.
    this.costImg.visible = this.doingBox.visible;
    this.goBtn.labelPadding = this.costImg.visible ? beside : '0,0,0,0';
    // Lifts the grey that showTime may have left for an earlier mission in this row; follow sets
    // it again if the price is too high.
    this.goBtn.greyFor(this.costImg, false);
    if (!doingInfo) this.showOffer();
    else if (doingInfo.status === finished) this.goBtn.label = '领 取';
    else this.follow();
  }

  private showOffer(): void {
    this.xiaohaoItem.setData(ItemConst.COST_TRIVAL, TravelDataCenter.travel_cost);
    this.goBtn.label = '执 行';
  }

  private follow(): void {
    // Drawn at once, because the timer's first call comes only after a second.
    this.showTime();
    if (this.secondsLeft > 0) this.timer.loop(tickMs, this, this.tick);
  }

  private tick(): void {
    this.showTime();
    if (this.secondsLeft === 0) this.timer.clear(this, this.tick);
  }

  private get secondsLeft(): number {
    // Rounds up, so 0.2 seconds left still count as 1 and the countdown doesn't end before the
    // finish time.
    return Math.ceil(secondsUntil(this.mission.doingInfo?.finish_time ?? 0));
  }

  private showTime(): void {
    // Read once, so that bar, text and price agree with each other.
    const { secondsLeft: left } = this;
    const duration = this.mission.cfg?.finish_time ?? 0;
    // The bar shows time passed: with a duration of 3600 and 900 seconds left it stands at 2700 of
    // 3600.
    this.progress.SetValue(duration - left, duration);
    this.progress.SetValueTxt(left > 0 ? DateUtil.GetHMS(left) : '');
    const price = TravelDataCenter.instance.getSpeedCost(left);
    this.goBtn.label = `${price}加速`;
    // A price equal to the player's gold can still be paid and isn't greyed.
    this.goBtn.greyFor(this.costImg, price > DataCenter.myGold);
  }

  /**
   * Goes by the mission's status and not by the clock: when the countdown has reached 0 but the
   * status isn't finished yet, a tap still sends the request to hurry.
   */
  private act(): void {
    const { doingInfo } = this.mission;
    if (!doingInfo) this.dispatchEvent(ModuleCommand.OPEN_TRAVEL_HERO_DIALOG, this.mission);
    else if (doingInfo.status === finished) TravelDataCenter.instance.m_travel_fetch_tos([doingInfo.mission_id]);
    else TravelDataCenter.instance.m_travel_speed_tos(doingInfo.mission_id);
  }
}

/** Tells players without a VIP level that one of them brings a button for all rewards at once. */
function fetchAllHint(): string {
  const level = PaymentDataCenter.getOpenPrivilegeLv(PaymentDataCenter.TRAVEL_FETCH_ALL);
  // Players with VIP level 1 or more get no hint, even if their level is below the one named in
  // it.
  return roleState.vipLevel < 1 ? `VIP${level}可一键领取` : '';
}
