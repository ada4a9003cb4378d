import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TweenUtil } from '#core/util/TweenUtil';
import { AnimationManager } from '#ui/animation/AnimationManager';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { RewardParam } from './CommonRewardDialog.ts';

const unopenedMs = 1000;
const openMs = 500;
/** At this scale, the box takes a third of the screen's width. */
const boxScale = 1.3;
const fall = { fromY: -100, ms: 200 };

/** A box that falls in and opens; what was in it shows then. Taps don't hurry it. */
export class CommonRewardEffDialog extends BaseDialog {
  private param!: RewardParam;
  private isOpen = false;

  protected override createChildren(): void {
    this.size(this.relativeWidth, this.relativeHeight);
  }

  override onOpen(param: RewardParam): void {
    this.param = param;
    const box = this.showBox('GuajiWorld_box', false);
    TweenUtil.slideFromUpOrDown(box, fall.fromY, fall.ms);
    box.once(ModuleCommand.NOLOOP_END, this, this.openBox);
    this.timer.once(unopenedMs, this, this.openBox);
  }

  private openBox(): void {
    if (this.isOpen) return;
    this.isOpen = true;
    this.showBox('GuajiWorld_box_2', true);
    this.timer.once(openMs, this, this.close);
  }

  private showBox(name: string, isLoop: boolean): CCAnimation {
    const box = AnimationManager.ShowEffect(name, AnimationManager.DEFALT_ACTION, isLoop);
    box.scale(boxScale);
    box.addTo(this, this.width / 2, this.height / 2 - 100);
    return box;
  }

  /** However the dialog is closed, the rewards show then. They take over its place in the queue of pop-ups. */
  override close(type?: string): void {
    if (this.destroyed) return;
    super.close(type);
    this.dispatchEvent(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, this.param);
  }
}
