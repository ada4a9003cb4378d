import { ConfigManager } from '#core/config/ConfigManager';
import { LayerManager } from '#core/LayerManager';
import { engine } from '#engine/Engine';
import { loadingUI } from '#res/loading/loadingUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';

/** How fast the bar follows what has been loaded. */
const followingSpeed = 5;
const noTipsRetryMs = 1000;

/** What both loading screens are: a bar that follows several parts smoothly, and tips below it. */
export abstract class LoadingScreen extends loadingUI {
  protected bar!: UIProgressBar;
  /** Largest advance of one frame, as a share of the whole bar. */
  protected maxStep = 0.05;

  protected override initData(_param?: unknown): void {
    this._hold_ = true;
    this.SuperzOrder(LayerManager.STAGE_ZORDE_TOPEST);
    DialogLoadingProgress.instance.hasSign = false;
  }

  override destroy(destroyChild = true): void {
    DialogLoadingProgress.instance.hasSign = true;
    super.destroy(destroyChild);
  }

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.valueBox, '', true);
    UIHTMLDiv.SetUIHTMLDiv(this.tipsTxt, 22, '#ffffff');
    UIHTMLDiv.setAlignCenter(this.tipsTxt);
    UIHTMLDiv.setStroker(this.tipsTxt, 1);
  }

  /** How far the bar may go, in percent. */
  protected abstract get target(): number;

  /** How much further the bar goes in this frame; negative while it is ahead of what has been loaded. */
  protected stepOfFrame(): number {
    const rest = this.target / 100 - this.bar.value;
    const step = (rest * engine.clock.delta * followingSpeed) / 1000;
    return step < 0 ? step : Math.min(step, rest, this.maxStep);
  }

  protected showProgress(share: number): void {
    this.bar.percentValue = share;
    this.bar.SetValueTxt(`${Math.ceil(100 * share)}%`);
  }

  /** Shows one tip after the other, as long as each wants to be read. */
  protected showTips(): void {
    const tips = ConfigManager.cfg_load_tipsCache;
    // The tables may still be on their way.
    if (tips.length === 0) {
      this.timer.once(noTipsRetryMs, this, this.showTips);
      return;
    }
    const tip = tips[Math.round((tips.length - 1) * Math.random())];
    this.tipsTxt.innerHTML = tip.key;
    this.timer.once(tip.times * 1000, this, this.showTips);
  }
}
