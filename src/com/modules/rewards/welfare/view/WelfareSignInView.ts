import { ConfigManager } from '#core/config/ConfigManager';
import { WelfareSignInViewUI } from '#res/welfare/WelfareSignInViewUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';
import { WelfareContinueSignItem } from './WelfareContinueSignItem.ts';
import { WelfareGoodsItem } from './WelfareGoodsItem.ts';

/** Which page of the welfare dialog opens. Every field may be left out. */
export interface WelfareParam {
  readonly child_id?: number;
  /** The days of the sign-in are lit, as another screen has sent the player there. */
  readonly target_eff_condition?: number;
}

const daysOfCycle = 30;

/** The sign-in: a reward for each day that the player comes, and chests for many of them. */
export class WelfareSignInView extends WelfareSignInViewUI {
  private days!: UIList<WelfareGoodsItem>;
  private progress!: UIProgressBar;
  private chests!: readonly WelfareContinueSignItem[];

  protected override initUI(): void {
    this.days = UIList.SetUIList(this, this.dayBox, WelfareGoodsItem);
    this.days.SetSpace(12, 12);
    this.days.SetItemOffset(2, 10);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.progressBox);
    this.addChests();
  }

  private addChests(): void {
    const steps = [...ConfigManager.cfg_fuli_sign_accCache.values()];
    const last = Math.max(...steps.map(({ day }) => day));
    this.progress.maxValue = last;
    this.chests = steps.map((step) => {
      const chest = this.chestBox.addChild(new WelfareContinueSignItem());
      chest.pos((this.chestBox.width * step.day) / last - 5, 0);
      chest.setStep(step);
      return chest;
    });
  }

  onParameter(param: WelfareParam | null): void {
    this.SetLight('lottery_single', this.effectBox, Boolean(param?.target_eff_condition))?.scale(2);
  }

  protected override Refresh(): void {
    const { acc_day, start_id } = WelfareDataCenter.instance;
    this.daysTxt.text = `已连续签到：${acc_day}天`;
    this.progress.SetValue(acc_day);
    for (const chest of this.chests) chest.refresh();
    this.days.array = Array.from({ length: daysOfCycle }, (_, index) =>
      ConfigManager.cfg_fuli_signCache.get(start_id + index + 1),
    ).filter((row) => row !== undefined);
  }
}
