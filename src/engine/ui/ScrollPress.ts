import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import type { Stage } from '../display/Stage.ts';
import { engine } from '../Engine.ts';
import { leastDrag } from '../input/leastDrag.ts';
import type { ScrollBar } from './ScrollBar.ts';

/**
 * Decides what a press on scrolling content becomes. Several bars may wait for it, as when a strip lies in a list:
 * the innermost one that can scroll in the finger's direction gets it, and the press is no click any more.
 */
class ScrollPress {
  private press: StageEvent | null = null;
  private stage: Stage | null = null;
  private bars: ScrollBar[] = [];

  /** To be called by each bar whose content was pressed; the event reaches the innermost first. */
  join(bar: ScrollBar, press: StageEvent): void {
    if (press !== this.press) this.begin(press);
    this.bars.push(bar);
  }

  private begin(press: StageEvent): void {
    this.end();
    this.press = press;
    this.stage = engine.stage;
    this.stage.on(EventType.MOUSE_MOVE, this, this.onMove);
    this.stage.on(EventType.MOUSE_UP, this, this.end);
    this.stage.on(EventType.MOUSE_OUT, this, this.end);
  }

  private end(): void {
    this.stage?.offAllCaller(this);
    this.stage = null;
    this.press = null;
    this.bars = [];
  }

  private onMove({ stageX, stageY, touchId }: StageEvent): void {
    if (touchId !== 0 || !this.press) return;
    // The release may have been kept from the stage.
    if (!engine.pointer.isPressed()) {
      this.end();
      return;
    }
    const across = Math.abs(stageX - this.press.stageX);
    const down = Math.abs(stageY - this.press.stageY);
    const vertical = this.waiting(true, down);
    const horizontal = this.waiting(false, across);
    const bar = down > across ? (vertical ?? horizontal) : (horizontal ?? vertical);
    if (!bar) return;
    const { press } = this;
    this.end();
    engine.pointer.cancelClick();
    // The content follows from where the press became a drag: it neither jumps by that way nor loses a quick flick.
    const share = leastDrag / Math.max(across, down);
    bar.drag(press.stageX + (stageX - press.stageX) * share, press.stageY + (stageY - press.stageY) * share);
  }

  private waiting(isVertical: boolean, travel: number): ScrollBar | undefined {
    if (travel < leastDrag) return undefined;
    return this.bars.find((bar) => bar.isVertical === isVertical && bar.canDrag);
  }
}

export const scrollPress = new ScrollPress();
