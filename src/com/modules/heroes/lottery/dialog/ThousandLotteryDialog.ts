import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { ThousandLotteryDialogUI } from '#res/lottery/ThousandLotteryDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { ThousandLotteryItem } from '../view/ThousandLotteryItem.ts';

const red = (text: number | string) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_RED);

/** The thousand recruit: each round the player draws ten times into each of three slots, and keeps one. */
export class ThousandLotteryDialog extends ThousandLotteryDialogUI {
  private slots!: UIList<ThousandLotteryItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.slots = UIList.SetUIList(this, this.listBox, ThousandLotteryItem);
    this.slots.isBoxCenter = true;
  }

  override onOpen(): void {
    LotteryDataCenter.instance.m_option_lottery_info_tos();
    // Before the server has told of a round, it would look as if all were drawn.
    if (LotteryDataCenter.instance.thousand_lottery_round > 0) this.Refresh();
  }

  protected override Refresh(): void {
    const { thousand_lottery_round: round, thousand_lottery_rest_num: rest } = LotteryDataCenter.instance;
    const row = ConfigManager.cfg_option_lotteryCache.get(round);
    if (!row) {
      this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
      TipsUtil.showTips('已全部抽完');
      this.close();
      return;
    }
    const isHighEnough = roleState.myLevel >= row.min_level;
    const state = isHighEnough ? ColorUtil.GetColorHtml('已达成', ColorUtil.FONT_GREEN) : red('未达成');
    this.htmlRound.innerHTML = `第${round}轮，${red(10)}连抽3选1，还剩${red(rest)}抽`;
    this.htmlLevel.innerHTML = `达到${row.min_level}级可领取（${state}）`;
    // Every player may draw, but he needs a certain level to keep the result.
    this.slots.parameter = isHighEnough;
    this.slots.array = LotteryDataCenter.instance.thousand_lottery_list;
  }
}
