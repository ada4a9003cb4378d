import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { SpecialFundsViewUI } from '#res/specialFunds/SpecialFundsViewUI';
import { UIList } from '#ui/lists/UIList';
import { SpecialFundsGoodsItem } from './SpecialFundsGoodsItem.ts';

/** Month funds go in rounds of so many days, counted from the opening of the server. */
const daysOfRound = 30;
/** The id of the first fund's help page. That of the second one follows. */
const firstHelp = 95;

const marked = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.TOTAL_YELLOW);

/** A month fund: it is paid once, and brings a reward on each day of the month. The tab's data is the kind of fund. */
export class SpecialFundsView extends SpecialFundsViewUI {
  private fundType!: number;
  private days!: UIList<SpecialFundsGoodsItem>;

  protected override initData(): void {
    this.fundType = 0;
  }

  protected override initUI(): void {
    this.days = UIList.SetUIList(this, this.dayBox, SpecialFundsGoodsItem);
    this.days.SetSpace(16, 8);
    this.days.SetItemOffset(2, 6);
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addClick(): void {
    const payment = PaymentDataCenter.instance;
    this.addOnClick(this, this.btnBuy, () => payment.m_payment_buy_tos(this.row.shop_id, this.row.goods_id));
    this.addOnClick(this, this.btnGet, () => payment.m_month_fund_fetch_tos(this.fundType));
    this.addOnClick(this, this.btnHelp, this.openHelp);
    this.addOnClick(this, this.btnPreview, () => {
      this.dispatchEvent(ModuleCommand.OPEN_SPECIAL_FUNDS_REWARD_DIALOG, this.fundType);
    });
  }

  onParameter(fundType: number): void {
    this.fundType = fundType;
    this.groundImg.skin = UrlConfig.getResUIUrl('specialFunds', `bg_${fundType}.png`);
  }

  private get row(): ConfigManager.cfg_month_fund_type {
    return ConfigManager.cfg_month_fund_typeCache.get(this.fundType)!;
  }

  protected override Refresh(): void {
    const fund = PaymentDataCenter.instance.GetMonthFundListInfo(this.fundType);
    if (!fund) return;
    const isBought = fund.buy_time !== 0;
    this.buyBox.visible = this.hintTxt.visible = !isBought;
    this.fetchBox.visible = isBought;
    this.goldTxt.text = `${GameValues.gold(this.row.return_gold)}元宝`;
    this.btnBuy.label = `${this.row.need_money}元`;
    this.btnBuy.gray = !fund.can_buy;
    this.btnGet.label = fund.today_fetch ? '已领取' : '领 取';
    this.btnGet.disabled = fund.today_fetch;
    this.markButton(this.btnGet, !fund.today_fetch);
    this.periodTxt.text = `领取时间 ${this.period}`;
    this.days.parameter = { acc_day: fund.acc_day };
    this.days.array = ConfigManager.cfg_month_fundCache.get(this.fundType)?.get(fund.turn) ?? [];
    this.showTime();
  }

  /** The first and the last day of the fund's payments, as a text. */
  private get period(): string {
    const { duration } = this.row;
    const { serverTimeSeconds, serverOpenedDay } = roleState;
    const start = serverTimeSeconds - ((serverOpenedDay - 1) % duration) * secondsPerDay;
    const nameOf = (moment: number) => DateUtil.GetMDHM(moment * 1000, DateUtil.TYPE_MD_DEFAULT);
    return `${nameOf(start)}-${nameOf(start + (duration - 1) * secondsPerDay)}`;
  }

  /** Shows how many days the round still lasts, on its last day the hours and seconds. */
  private showTime(): void {
    const { serverOpenedDay, serverTimeSeconds } = roleState;
    const dayOfRound = serverOpenedDay % daysOfRound || daysOfRound;
    const untilMidnight = DateUtil.getDateStartTime() + secondsPerDay - 1 - serverTimeSeconds;
    const isLast = dayOfRound === daysOfRound;
    const left = isLast ? marked(DateUtil.GetHMS(untilMidnight)) : `${marked(daysOfRound - dayOfRound)}天`;
    this.timeTxt.innerHTML = `本轮基金剩余时间：${left}`;
    this.hintTxt.innerHTML = `现在购买可直接领取前${marked(dayOfRound)}天的奖励`;
  }

  private openHelp(): void {
    const text = ConfigManager.cfg_game_descCache.get(firstHelp + this.fundType - 1)?.desc ?? '';
    const desc = StringUtil.Format(text, GameValues.gold(this.row.show_gold));
    this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, { desc });
  }
}
