/*
 * Shows today's gifts in a grid, with the refreshes left, the cost of the next one and a button to
 * take the gifts. The state lives in BlessingDataCenter: Refresh copies it into the controls, and
 * a confirmed click goes back to it through askToTake. The grid is built once in initUI, and
 * Refresh then fills or hides its places, so initUI has to run first.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DateUtil } from '#core/util/DateUtil';
import { LimitTimeBlessingViewUI } from '#res/blessing/LimitTimeBlessingViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ActivityPage } from '../../timeActivity/ActivityPage.ts';
import { BlessingDataCenter } from '../BlessingDataCenter.ts';
import { LimitTimeBlessingItem } from '../view/LimitTimeBlessingItem.ts';

const places = 6;
const step = { x: 212, y: 224 };
const perLine = 3;

/** The gifts of the day. */
export class LimitTimeBlessingView extends ActivityPage(LimitTimeBlessingViewUI) {
  static readonly subTypes = [ActSubType.BLESSING];
  private gifts!: readonly LimitTimeBlessingItem[];

  protected override initUI(): void {
    this.gifts = Array.from({ length: places }, (_, index) => {
      const gift = this.giftBox.addChild(new LimitTimeBlessingItem());
      // Places run left to right, then down: index 4 gives column 1 and row 1, so x 212 and y 224.
      gift.pos((index % perLine) * step.x, Math.floor(index / perLine) * step.y);
      return gift;
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.rewardPreview, () =>
      this.dispatchEvent(ModuleCommand.OPEN_BLESSING_PREVIEW_REWARD_DIALOG),
    );
    this.addOnClick(this, this.fetchBtn, this.askToTake);
  }

  /**
   * The info seen now is kept and compared by reference when the player confirms, so an object put
   * in its place meanwhile counts as changed gifts.
   */
  private askToTake(): void {
    const { instance: blessing } = BlessingDataCenter;
    const { info } = blessing;
    // The gifts may have changed since the question, by the answer to a roll or by a new day: then the player is asked
    // again.
    const take = () => (info === blessing.info ? blessing.take() : this.askToTake());
    if (info?.is_fetch) TipsUtil.showTips('已经领取');
    else TipsUtil.showDialog(this, `是否花${blessing.price}元宝领取`, '提示', take);
  }

  protected override get timeCaption(): string {
    return '今日剩余：';
  }

  protected override get endTime(): number {
    return DateUtil.GetTodaySecondsTime('23:59:59');
  }

  protected override Refresh(): void {
    super.Refresh();
    const { info, refreshesLeft, refreshLimit, refreshPrice, price } = BlessingDataCenter.instance;
    // Hidden until the price is known: nobody may believe that the gifts are free.
    const { refreshTimes, refreshCost, rewardPreview, fetchBtn } = this;
    for (const one of [refreshTimes, refreshCost, rewardPreview, fetchBtn]) one.visible = info !== null;
    // There are always six places. With four items, the last two are hidden and keep their old
    // data; without info all are hidden.
    for (const [index, gift] of this.gifts.entries()) {
      gift.visible = index < (info?.items.length ?? 0);
      // The place handed on counts from 1, and the item sends it back when it is rolled again.
      if (info?.items[index]) gift.setData(info.items[index], index + 1);
    }
    refreshTimes.text = `剩余刷新次数：${refreshesLeft}/${refreshLimit}`;
    refreshCost.text = `本次刷新消耗 ${refreshPrice} 元宝`;
    fetchBtn.label = info?.is_fetch ? '已领取' : `花${price}元宝领取`;
    // Gray without info as well as after taking, so the button lights up just when there is
    // something to take.
    fetchBtn.gray = info?.is_fetch ?? true;
    this.lightButton(fetchBtn, !fetchBtn.gray);
  }
}
