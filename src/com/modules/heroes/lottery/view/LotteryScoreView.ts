import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LotteryScoreViewUI } from '#res/lottery/LotteryScoreViewUI';
import { UIProgressBar } from '#ui/UIProgressBar';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';

/** The score of all draws and the box that it fills. A tap opens a full box, and shows what is in another. */
export class LotteryScoreView extends LotteryScoreViewUI {
  private bar!: UIProgressBar;

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.progressUI);
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.imgBox, this.onBox);
    this.addOnClick(this, this.boxEff, this.onBox);
  }

  protected override Refresh(): void {
    const { lottery_score: score, isBoxReady } = LotteryDataCenter.instance;
    const box = LotteryDataCenter.instance.getCurScoreCfg();
    this.visible = box !== null;
    if (!box) return;
    this.bar.SetValue(Math.max(0, score - box.client_pro_num), box.score - box.client_pro_num);
    this.imgBox.visible = !isBoxReady;
    this.boxEff.visible = isBoxReady;
    const glow = this.ShowEffectCenter('lottery_box0', this.progressUI, true);
    glow.visible = isBoxReady;
    if (isBoxReady) this.ShowEffectCenter('lottery_box2', this.boxEff, true);
  }

  private onBox(): void {
    const box = LotteryDataCenter.instance.getCurScoreCfg();
    if (!box) return;
    if (LotteryDataCenter.instance.isBoxReady) LotteryDataCenter.instance.m_lottery_score_fetch_tos(box.score);
    else this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [GoodsVO.parseRewards(box)]);
  }
}
