/*
 * Draws one month card from two sources: the config row gives the rewards and the gold, the
 * server's record gives price, state and end time. UpdateItem stores that record, and the two
 * buttons later read it, one to pay through the payment shop and one to fetch the day's gold.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { WelfareVipCardItemUI } from '#res/welfare/WelfareVipCardItemUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CardState, WelfareDataCenter } from '../WelfareDataCenter.ts';
import type { p_fuli_yueka } from '../welfareMessages.ts';
import { WelfareVipCardGoodsItem } from './WelfareVipCardGoodsItem.ts';

const gold = (amount: number) => GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, amount);

/** A month card, with the button to buy it or to take today's gold. */
export class WelfareVipCardItem extends WelfareVipCardItemUI {
  /**
   * Null until the first UpdateItem; buy and take do nothing while it is.
   */
  private card!: p_fuli_yueka | null;
  private rewards!: UIList<WelfareVipCardGoodsItem>;
  private timeLeft!: TimeLeft;

  protected override initData(): void {
    this.card = null;
  }

  protected override initUI(): void {
    this.rewards = UIList.SetUIList(this, this.rewardBox, WelfareVipCardGoodsItem);
    this.rewards.isBoxCenter = true;
    this.rewards.SetSpace(30);
    this.timeLeft = new TimeLeft(this, this.timeTxt);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnRecharge, this.buy);
    this.addOnClick(this, this.btnGet, this.take);
  }

  UpdateItem({ data: row }: UIListItemData<ConfigManager.cfg_fuli_yueka>): void {
    // The row must belong to a card that the server has told of. WelfareCardView filters its list
    // by this same lookup, which is what the assertion relies on.
    const card = WelfareDataCenter.instance.getVipCardVal(row.yueka_type)!;
    this.card = card;
    this.groundImg.skin = UrlConfig.getResUIUrl('welfare', `card_${card.type}.png`);
    this.iconImg.skin = `welfare/icon_${card.type}.png`;
    this.numberTxt.text = String(row.show_num);
    this.goldTxt.text = String(GameValues.gold(row.gold));
    const atOnce = GoodsVO.GetGoodsByString(row.reward_1);
    // The order must match the captions of WelfareVipCardGoodsItem, which go by index: at once,
    // daily, total. The total adds the number of the first reward as gold: 300 at once and 100 a
    // day for 30 days make 3300. A row whose first reward isn't gold would make that sum
    // meaningless.
    this.rewards.array = [atOnce, gold(row.gold), gold(row.gold * row.duration + atOnce.num)];
    this.showState(WelfareDataCenter.instance.getVipCardState(card.type), card);
    this.timeLeft.show(card.end_time, '剩余月卡天数：', '');
  }

  /**
   * Either the purchase box or the time box is visible, never both. Once the card is bought, each
   * state other than Ready counts as taken: the button is disabled and loses its mark.
   */
  private showState(state: number, { price }: p_fuli_yueka): void {
    const isReady = state === CardState.Ready;
    this.rechargeBox.visible = state === CardState.NotBought;
    this.timeBox.visible = state !== CardState.NotBought;
    this.btnRecharge.label = `${price} 元`;
    this.btnGet.label = isReady ? '领 取' : '已领取';
    this.btnGet.disabled = !isReady;
    this.markButton(this.btnGet, isReady);
  }

  /** Cards cost money, so they are bought like packs of the payment shops. */
  private buy(): void {
    if (this.card) PaymentDataCenter.instance.m_payment_buy_tos(this.card.shop_id, this.card.goods_id);
  }

  private take(): void {
    if (this.card) WelfareDataCenter.instance.m_fuli_yueka_fetch_tos(this.card.type);
  }
}
