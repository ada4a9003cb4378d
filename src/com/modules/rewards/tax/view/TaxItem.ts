import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TaxItemUI } from '#res/tax/TaxItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TaxDataCenter } from '../TaxDataCenter.ts';
import type { p_tax_forage, p_tax_silver } from '../taxMessages.ts';

export type TaxWay = p_tax_silver | p_tax_forage;

/** `tax_type` of the way that is free and the same on all VIP levels. */
const commonWay = 1;
/** The padding of the button's label, which leaves room for the gold's icon. */
const besidePrice = '0,0,0,56';

/** One way to collect: its amount, its price, and how often it can be used. */
export class TaxItem extends TaxItemUI {
  private way!: TaxWay | null;
  private isForage!: boolean;

  protected override initData(): void {
    this.way = null;
    this.isForage = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFetch, this.collect);
  }

  UpdateItem({ data: way, parameter }: UIListItemData<TaxWay, { kind: number }>): void {
    this.way = way;
    this.isForage = parameter.kind === TaxDataCenter.TYPE_TAX_FORAGE;
    this.imgBg.skin = `tax/tax_${this.isForage ? 'forage_' : ''}${way.tax_type}.png`;
    this.lblRewardGold.text = StringUtil.numberToString(way.reward);
    this.lblRemainTimes.text = `剩余：${Math.max(0, way.remain_times)}`;
    this.privilege.visible = this.isForage;
    this.showButton(way);
  }

  private showButton(way: TaxWay): void {
    const price = 'cost' in way ? way.cost.num : way.cost_gold;
    const isLeft = way.remain_times > 0;
    const isOver = !isLeft && !leadsToMore(way);
    this.imgCost.visible = isLeft && price > 0;
    this.btnFetch.labelPadding = this.imgCost.visible ? besidePrice : '0';
    this.btnFetch.disabled = isOver;
    this.btnFetch.greyFor(this.imgCost, isLeft && GameValues.gold(price) > DataCenter.myGold);
    if (!isLeft) this.btnFetch.label = isOver ? '已领完' : '更多次数';
    else this.btnFetch.label = price > 0 ? `${GameValues.gold(price)} 领取` : '免费领取';
  }

  private collect(): void {
    if (!this.way) return;
    const { tax_type, remain_times } = this.way;
    const { FORAGE_FETCH_TIMES, TAX_FETCH_TIMES } = PaymentDataCenter;
    if (remain_times <= 0)
      TipsUtil.showVipDialog(this.isForage ? FORAGE_FETCH_TIMES : TAX_FETCH_TIMES, '已经是最高上限');
    else if (this.isForage) TaxDataCenter.instance.m_tax_forage_fetch_tos(tax_type);
    else TaxDataCenter.instance.m_tax_silver_fetch_tos(tax_type);
  }
}

/** Whether a higher VIP level would allow the player to use this way more often. */
const leadsToMore = ({ tax_type }: TaxWay) =>
  tax_type !== commonWay && roleState.vipLevel < PaymentDataCenter.maxVipLevel && GlobalConfig.showRecharge;
