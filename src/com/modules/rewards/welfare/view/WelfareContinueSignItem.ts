/*
 * Shows one chest of the sign-in and decides what a tap on it does. The chest keeps just its
 * config row and asks WelfareDataCenter for the state each time. So setStep must come before
 * refresh or a tap, which both read the row.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareContinueSignItemUI } from '#res/welfare/WelfareContinueSignItemUI';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';

/** So many of the first chests have the smaller picture. */
const smallChests = 2;

/** A chest for a number of signed days. A tap opens it, or shows its contents. */
export class WelfareContinueSignItem extends WelfareContinueSignItemUI {
  private step!: ConfigManager.cfg_fuli_sign_acc;

  protected override addClick(): void {
    this.addOnClick(this, this, this.open);
  }

  setStep(step: ConfigManager.cfg_fuli_sign_acc): void {
    this.step = step;
    this.dayTxt.text = `${step.day}天`;
  }

  private get state(): number {
    return WelfareDataCenter.instance.getSignAccState(this.step.day);
  }

  refresh(): void {
    const size = this.step.id <= smallChests ? 1 : 2;
    // A taken chest with id 3 gets gift_2_2.png, an untaken one with id 2 gets gift_1_1.png.
    this.chestImg.skin = `welfare/gift_${size}_${this.state === MissionStatus.Taken ? 2 : 1}.png`;
    this.SetRedPoint(this, this.state === MissionStatus.Ready, 64, -2);
  }

  private open(): void {
    const { day } = this.step;
    // With 5 signed days, the chest for day 7 shows its contents, while an untaken one for day 3
    // is requested.
    if (day > WelfareDataCenter.instance.acc_day || this.state === MissionStatus.Taken) {
      this.dispatchEvent(ModuleCommand.OPEN_WELFARE_REWARD_DIALOG, this.step);
      return;
    }
    WelfareDataCenter.instance.m_fuli_sign_acc_tos(day);
    // The red point goes at once, without waiting for the answer; the next refresh sets it by the
    // state again.
    this.SetRedPoint(this, false);
  }
}
