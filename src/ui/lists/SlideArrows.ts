import { TweenUtil } from '#core/util/TweenUtil';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import type { ScrollBar } from '#engine/ui/ScrollBar';
import { RedPointMgr } from '../redPoints/RedPointMgr.ts';

const slideMs = 1000;

/** Two pictures that scroll a list when they are pressed, float to be noticed, and hide where the list ends. */
export class SlideArrows {
  private readonly bar: ScrollBar;
  private readonly back: Sprite | null;
  private readonly on: Sprite | null;

  constructor(bar: ScrollBar, back: Sprite | null, on: Sprite | null, step: number) {
    this.bar = bar;
    this.back = back;
    this.on = on;
    this.bind(back, -step);
    this.bind(on, step);
  }

  private bind(arrow: Sprite | null, step: number): void {
    TweenUtil.setButtonClickScale(arrow);
    arrow?.on(EventType.MOUSE_DOWN, this.bar, this.bar.slide, [step, slideMs]);
  }

  float(distance: number, duration: number): void {
    const float = this.bar.isVertical ? TweenUtil.onUpDown : TweenUtil.onLeftRight;
    float(this.back, -distance, duration);
    float(this.on, distance, duration);
  }

  /** To be called when the list has moved, or its entries have changed. */
  update(lineSize: number): void {
    const { value, max } = this.bar;
    if (this.back) this.back.visible = value > lineSize / 2;
    if (this.on) this.on.visible = max > 0 && max - value > lineSize / 2;
  }

  /** Whether something calls from beyond each end. */
  mark(isBackCalling: boolean, isOnCalling: boolean): void {
    RedPointMgr.ins.SetRedPoint(this.back, isBackCalling);
    RedPointMgr.ins.SetRedPoint(this.on, isOnCalling);
  }
}
