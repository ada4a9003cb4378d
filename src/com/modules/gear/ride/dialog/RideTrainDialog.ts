/*
 * Draws the state of the stable's training from what RideDataCenter holds and sends the button's
 * tap where that state calls for. Opening asks for the stable and the shop, then Refresh draws
 * what is already known. Refresh takes label and cost from nextWork and, while a training runs,
 * calls showTime each second; showTime asks for another refresh once the time is up. Starting and
 * speeding up are left to two other dialogs, while collecting is sent from here. The gift beside
 * it comes from the payment data and doesn't depend on the training.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { Handler } from '#engine/core/Handler';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import type { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { CallType, GoodsPathButtonItemVo } from '#modules/shop/shop/GoodsPathButtonItem';
import { RideTrainDialogUI } from '#res/ride/RideTrainDialogUI';
import { UIButton } from '#ui/controls/UIButton';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { openScreen } from '#ui/dialogs/openScreen';
import { hasItems, showCosts } from '../costs.ts';
import { RideDataCenter, StableWork } from '../RideDataCenter.ts';
import type { m_ride_stable_info_toc } from '../rideMessages.ts';

/**
 * Names the shop both when it is asked for and when its pack is looked up, so the two must stay
 * the same.
 */
const { KEY_RIDE_SHOP: shop_id } = PaymentVO;
/** The pack with what mounts eat. */
const grainPack = 9221001;
/**
 * Also marks a state: showTime compares the button's label with it to see whether the end of the
 * training has been drawn.
 */
const collectLabel = '领 取';

/** Trains new mounts: begins, speeds up, and collects them when they are ready. */
export class RideTrainDialog extends RideTrainDialogUI {
  private bar!: UIProgressBar;

  protected override initData(): void {
    this.resName = UrlConfig.RIDE_STABLE_RES;
    this.panelBgURL = `${UrlConfig.RIDE_URL}stable_bg.png`;
  }

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.timeBar);
    this.silverExpend1.isNotShowTips = this.silverExpend2.isNotShowTips = true;
    // Both stay hidden until there is data: boxInfo until the stable's info is known, the gift
    // until showGift finds a pack that can be bought.
    this.boxInfo.visible = this.gift.visible = false;
    this.grain.setVo(new GoodsPathButtonItemVo({ itemTypeId: ItemConst.COST_RIDE_GRAIN }));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.updateBtn, this.goOn);
    this.addOnClick(this, this.yulan, () => this.dispatchEvent(ModuleCommand.OPEN_RIDE_ONE_DIALOG));
  }

  override onOpen(): void {
    RideDataCenter.instance.m_ride_stable_info_tos();
    PaymentDataCenter.instance.m_payment_shop_info_tos(shop_id);
    this.Refresh();
  }

  // ---- the training ----

  protected override Refresh(): void {
    // Comes before the check of stableinfo, so the gift can appear even while the stable's info is
    // unknown.
    this.showGift();
    const { stableinfo, isTrainingOver, canGoOnTraining } = RideDataCenter.instance;
    if (!stableinfo) return;
    const { finish_time, raise_num, rise_cost } = stableinfo;
    // A finish_time of 0 means that no training exists. One that has ended but isn't collected
    // still counts as training, though not as running.
    const isTraining = finish_time > 0;
    const isRunning = isTraining && !isTrainingOver;
    this.boxInfo.visible = true;
    this.tipstxt.text = isTraining ? `驯养总数：${raise_num}次` : '通过驯养可以获得坐骑';
    this.tipstxt.align = isTraining ? 'left' : 'center';
    this.doingBox.visible = isTraining;
    const { label, cost, times } = nextWork(stableinfo);
    this.updateBtn.label = label;
    this.updateBtn.skin = `common/btn${isRunning ? 'Green' : 'Yellow'}.png`;
    UIButton.ResetButtonLabel(this.updateBtn);
    // A running training can also be sped up for gold, so that only the start needs the items.
    this.updateBtn.gray = !isTraining && !hasItems(rise_cost);
    this.SetRedPoint(this.updateBtn, canGoOnTraining);
    showCosts(this.silverExpend1, cost, times);
    // Refresh may come many times during one training. The old loop is dropped first, and a new
    // one begins only while the training runs.
    this.clearTimer(this, this.showTime);
    if (isTraining) this.showTime();
    if (isRunning) this.timer.loop(1000, this, this.showTime);
  }

  private showTime(): void {
    const { stableinfo, isTrainingOver } = RideDataCenter.instance;
    if (!stableinfo) return;
    const { finish_time, rise_cost_time, raise_num } = stableinfo;
    // The whole time is that of one mount times their number. With 60 seconds each and 10 mounts
    // it is 600, so 150 seconds left fill the bar to 450 of 600.
    const length = rise_cost_time * raise_num;
    const left = secondsUntil(finish_time);
    this.bar.SetValue(length - left, length);
    this.bar.SetValueTxt(isTrainingOver ? '' : DateUtil.GetHMS(left));
    // The training has just ended: from now on the button collects.
    if (isTrainingOver && this.updateBtn.label !== collectLabel) this.ApplyRefresh();
  }

  private goOn(): void {
    const { stableinfo, isTrainingOver } = RideDataCenter.instance;
    // An ended training still has its finish_time, so this must be asked first; otherwise the tap
    // would open the speed-up choice instead of collecting.
    if (isTrainingOver) RideDataCenter.instance.m_ride_stable_op_tos(StableWork.Collect);
    else if (stableinfo?.finish_time) this.dispatchEvent(ModuleCommand.OPEN_RIDE_TRAIN_SPEED_DIALOG);
    else this.dispatchEvent(ModuleCommand.OPEN_RIDE_TRAIN_CHOOSE_DIALOG);
  }

  // ---- what is offered beside it ----

  private showGift(): void {
    // Either the shop or the pack may be missing. The first item of the pack is the one shown, and
    // a pack without items leaves the gift hidden.
    const pack = PaymentDataCenter.instance.getPaymentVoByID(shop_id)?.getItemVo(grainPack);
    const [item] = pack?.item_list ?? [];
    if (pack && item) this.offer(pack, item.type_id, item.num);
    this.gift.visible = GlobalConfig.showRecharge && item !== undefined && pack?.isCanBuy === true;
  }

  /**
   * Here item is the pack itself, whose price labels the button and which the purchase dialog
   * receives, while itemTypeId and itemNum describe the goods inside it.
   */
  private offer(item: PaymentItemVO, itemTypeId: number, itemNum: number): void {
    const buy = () => openScreen(ModuleCommand.OPEN_WELFARE_GIFT_BUY_TIP_DIALOG, { shop_id, item });
    this.gift.setVo(
      new GoodsPathButtonItemVo({
        callType: CallType.Button,
        itemTypeId,
        itemNum,
        btnName: `${item.price}元`,
        clickCallback: new Handler(this, buy),
      }),
    );
  }
}

/** What the button does next, and what that costs. */
function nextWork({ finish_time, raise_num, speed_cost, rise_cost }: m_ride_stable_info_toc) {
  // The price to begin is shown for a single mount, as their number is chosen later. Speeding up
  // counts for all of them: with a raise_num of 10, speed_cost goes out with times 10.
  if (finish_time === 0) return { label: '驯 养', cost: rise_cost, times: 1 };
  if (RideDataCenter.instance.isTrainingOver) return { label: collectLabel, cost: [], times: 1 };
  return { label: '加 速', cost: speed_cost, times: raise_num };
}
