/*
 * Sells one amount and hands out its gifts over three days. `onOpen` picks the tab from the state
 * of the purchase, and `showDay`, the handler of the tabs, draws the gifts, the picture and the
 * button of that day. News from the server goes through `onNews`, which starts over only if the
 * status or the number of fetched gifts differs from what was drawn.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FireFoldPayDialogUI } from '#res/recharge/FireFoldPayDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { FirstPayState } from '../FirstPay.ts';
import { offerPicture } from '../offerPicture.ts';
import { RechargeDataCenter } from '../RechargeDataCenter.ts';
import type { p_first_pay_info } from '../rechargeMessages.ts';
import { FireFoldPayItem } from '../view/FireFoldPayItem.ts';
import { FireFoldRewardItem, litRewards } from '../view/FireFoldRewardItem.ts';

const { NotBought, Waiting, AllTaken } = FirstPayState;
const days = [1, 2, 3];
const rewardScale = 0.9;
const floating = { height: 15, ms: 800 };

/** The player buys one of several amounts, only once, and gets gifts on three days. */
export class FireFoldPayDialog extends FireFoldPayDialogUI {
  private tabs!: UITab<TabPageWItem>;
  private amounts!: UIList<FireFoldPayItem>;
  private rewards!: UIGoodsListViewH<FireFoldRewardItem>;
  /** The state of the purchase and its gifts when the dialog was drawn last. */
  private seen = '';
  /** The height at which the picture rests. */
  private groundY = 0;

  protected override initUI(): void {
    // Read before any tween moves the picture, or a height in mid-float would become its resting
    // place.
    this.groundY = this.showImg.y;
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', FireFoldRewardItem);
    this.rewards.SetSpace(10);
    this.amounts = UIList.SetUIList(this, this.amountBox, FireFoldPayItem);
    this.amounts.SetSpace(12, 10);
    this.amounts.array = [...ConfigManager.cfg_choice_pay_shopCache.values()];
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.showDay, false);
    this.tabs.SetSpace(8);
    this.tabs.SetTabSize(180, 56);
    this.tabs.array = days.map((day) => UITab.GetItemData(day, `第${'一二三'[day - 1]}天`));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFetch, () => RechargeDataCenter.instance.m_choice_pay_fetch_tos());
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_FIRE_FOLD_PAY, this, this.onNews);
  }

  /**
   * The controller opens this dialog only when there is a record, and its news replaces one record
   * by another, so none is missing here.
   */
  private get task(): p_first_pay_info {
    return RechargeDataCenter.instance.fire_fold_pay_info!;
  }

  /** Only a changed state chooses another day: it may be told again while the player looks at the gifts. */
  private onNews(): void {
    const { status, fetch_num } = this.task;
    if (this.seen !== `${status} ${fetch_num}`) this.onOpen();
  }

  /** Opens on the day whose gift comes next. */
  override onOpen(): void {
    const { status, fetch_num } = this.task;
    this.seen = `${status} ${fetch_num}`;
    // Only one amount can be bought, so the choice disappears with the purchase.
    this.amountBox.visible = status === NotBought;
    // `fetch_num` counts fetched gifts, which makes it the index of the next: after one gift,
    // index 1 is day 2. When all are taken there is no next day, and the last tab is chosen.
    this.tabs.selectedIndex = status === AllTaken ? days.length - 1 : fetch_num;
    for (const [index] of days.entries()) {
      const tab = this.tabs.GetItem(index);
      // The point marks only the day that can be fetched now, by the same condition as `isReady`
      // in `showDay`.
      if (tab) this.SetRedPoint(tab, status === Waiting && fetch_num === index, 160, -4);
    }
  }

  private showDay(): void {
    const day = this.tabs.selectedIndex + 1;
    const row = ConfigManager.cfg_choice_payCache.get(day);
    if (!row) return;
    const rewards = litRewards(row);
    this.rewards.fitItems(rewards.length, rewardScale);
    this.rewards.array = rewards;
    this.valueTxt.text = String(GameValues.gold(row.price_value));
    this.powerImg.skin = row.power && `${UrlConfig.FIRE_FOLD_URL}${row.power}.png`;
    this.showPicture(offerPicture(row, UrlConfig.FIRE_FOLD_URL));
    const { status, fetch_num } = this.task;
    // With status `Waiting` and `fetch_num` 1, day 1 is marked as done, day 2 can be fetched, and
    // day 3 has a disabled button that names its day. Before the purchase neither mark nor button
    // is shown.
    const isReady = status === Waiting && fetch_num === day - 1;
    this.doneImg.visible = status !== NotBought && fetch_num >= day;
    this.btnFetch.visible = status !== NotBought && fetch_num < day;
    this.btnFetch.label = isReady ? '领取奖励' : `第${day}天可领取`;
    this.btnFetch.disabled = !isReady;
    this.markButton(this.btnFetch, isReady);
  }

  /** Pictures float up and down, except those of mounts. */
  private showPicture(picture: string): void {
    const { showImg } = this;
    // Days may share a picture; leaving it alone keeps its float from starting over.
    if (showImg.skin === picture) return;
    showImg.skin = picture;
    // The old float has to end before the height is reset, or it would go on moving the new
    // picture. Without the reset, the next float would start from wherever the last one stopped.
    Tween.clearAll(showImg);
    showImg.y = this.groundY;
    if (!picture.startsWith(UrlConfig.RIDE_URL)) TweenUtil.onUpDown(showImg, -floating.height, floating.ms);
  }
}
