/*
 * Draws the progress towards the next score box and handles taps on it. `Refresh` reads the score
 * and the box from the shared data; `onBox` looks the box up again, so a tap acts on the current
 * state rather than on what was drawn last.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LotteryScoreViewUI } from '#res/lottery/LotteryScoreViewUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';

/**
 * The score of all draws and the box that it fills. A tap opens a full box, and shows what is in another. After the
 * last one the bar stays full.
 */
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
    const next = LotteryDataCenter.instance.getCurScoreCfg();
    // With no next box the last one in the table stands in, so the bar still has a size.
    const box = next ?? ConfigManager.cfg_lottery_score_list.at(-1);
    this.visible = box !== undefined;
    if (!box) return;
    const size = box.score - box.client_pro_num;
    // The bar counts from `client_pro_num`, not from zero: for a box at 300 that starts at 100, a
    // score of 150 shows 50 of 200. A score below the start shows 0.
    this.bar.SetValue(next ? Math.max(0, score - box.client_pro_num) : size, size);
    this.imgBox.visible = next !== null && !isBoxReady;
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
