import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { secondsUntil } from '#core/roleState';
import { secondsPerDay } from '#core/util/DateUtil';
import { host } from '#engine/platform/host';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EveryDayGiftViewUI } from '#res/payment/EveryDayGiftViewUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import { UIList } from '#ui/lists/UIList';
import { PaymentDataCenter } from '../PaymentDataCenter.ts';
import { PaymentVO } from '../PaymentVO.ts';
import { EveryDayGiftItem } from './EveryDayGiftItem.ts';
import type { GoodsLittleItem } from './GoodsLittleItem.ts';
import { giftStrip } from './giftStrip.ts';

const { KEY_EVERYDAY_SHOP } = PaymentVO;
const belowGift = 350;
const pack = { height: 170, gap: 8 };
/** The height from the upper edge of the bundle to the lower edge of the screen. */
const bundleHeight = 214;

/** Whether the platform sells bundles. */
const sellsBundles = () =>
  !host.isMiniGame && !host.isQQMiniGame && !(host.native && host.isIOS) && !/MicroMessenger/i.test(host.userAgent);

/** The packs of the day. A bundle of them is paid once and taken day by day. */
export class EveryDayGiftView extends EveryDayGiftViewUI {
  private packs!: UIList<EveryDayGiftItem>;
  private freeRewards!: UIList<GoodsLittleItem>;
  private timeLeft!: TimeLeft;

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.listBox, EveryDayGiftItem);
    this.packs.SetSpace(0, pack.gap);
    this.freeRewards = giftStrip(this, this.freeRewardBox);
    this.freeRewards.isBoxRight = true;
    this.timeLeft = new TimeLeft(this, this.timeTxt);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnAll, this.onBundle);
  }

  private get shop(): PaymentVO | undefined {
    return PaymentDataCenter.instance.getPaymentVoByID(KEY_EVERYDAY_SHOP);
  }

  protected override Refresh(): void {
    const { freeVipGift } = PaymentDataCenter.instance;
    this.freeBox.visible = freeVipGift !== null;
    this.listBox.top = freeVipGift ? belowGift : this.freeBox.top;
    this.freeTxt.text = `VIP${freeVipGift?.vip_level ?? 0}每日赠礼（邮件发放）`;
    this.freeRewards.array = GoodsVO.GetPItemToVos(freeVipGift?.rewards ?? []);
    this.packs.array = (this.shop?.list ?? []).filter(({ currency }) => currency === ItemConst.COST_RMB);
    const isOffered = MiscConst.every_day_gif_one_key_buy > 0 && sellsBundles();
    // Players who have paid for a bundle can take it, even where it isn't sold any more.
    this.btnAll.visible = this.shop !== undefined && (isOffered || this.shop.end_time !== 0);
    this.placeBundle();
    if (this.shop) this.showBundle(this.shop);
    this.timeLeft.show(this.shop?.end_time ?? 0, '购买倒计时：', '');
  }

  protected override parentResized(): void {
    super.parentResized();
    if (this.packs) this.placeBundle();
  }

  /** Puts the bundle directly below the packs, or at the lower edge if they fill the screen. */
  private placeBundle(): void {
    const packsEnd = this.listBox.y + this.packs.array.size * (pack.height + pack.gap);
    this.bundleBox.top = Math.min(packsEnd + pack.gap, this.height - bundleHeight);
  }

  private showBundle({ end_time, isFetch, autoPrice, auto_buy_days }: PaymentVO): void {
    const isRunning = end_time !== 0;
    const isLastDay = secondsUntil(end_time) <= secondsPerDay;
    if (!isRunning) this.btnAll.label = `${autoPrice}元买${auto_buy_days}天`;
    else if (isFetch) this.btnAll.label = isLastDay ? '已领取' : '明日可领取';
    else this.btnAll.label = '领取';
    this.btnAll.disabled = isRunning && isFetch;
    this.markButton(this.btnAll, isRunning && !isFetch);
  }

  private onBundle(): void {
    const payment = PaymentDataCenter.instance;
    if (this.shop?.end_time === 0) payment.m_daily_gift_buy_tos(true);
    else if (this.shop?.isFetch === false) payment.m_daily_gift_fetch_tos();
  }
}
