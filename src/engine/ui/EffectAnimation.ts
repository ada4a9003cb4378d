import type { Sprite } from '../display/Sprite.ts';
import { Timeline } from './Timeline.ts';

/**
 * An animation of the component that it is a child of, played whenever that one raises an event: a button that
 * gives way under the finger. Without a play event it rests.
 */
export class EffectAnimation extends Timeline {
  private _playEvent = '';
  /** The component that is listened to now. */
  private component: Sprite | null = null;

  get playEvent(): string {
    return this._playEvent;
  }

  set playEvent(value: string) {
    this.stopListening();
    this._playEvent = value;
    this.listen();
  }

  protected override onDisplay(): void {
    this.listen();
  }

  protected override onUndisplay(): void {
    // Taken away under the finger, the component must not come back half pressed.
    if (this.isPlaying) this.show(this.lastFrame);
    this.stop();
    this.stopListening();
  }

  private listen(): void {
    if (!this.isOnStage || !this._playEvent) return;
    this.component = this.parent;
    this.component?.on(this._playEvent, this, this.onPlayEvent);
  }

  private stopListening(): void {
    this.component?.off(this._playEvent, this, this.onPlayEvent);
    this.component = null;
  }

  private onPlayEvent(): void {
    this.play();
  }
}
