import { guarded } from './faults.ts';
import type { Tween } from './Tween.ts';

/** All running tweens, moved once a frame. */
export class TweenList {
  private tweens: Tween[] = [];

  add(tween: Tween): Tween {
    this.tweens.push(tween);
    return tween;
  }

  clearAll(target: object): void {
    for (const tween of this.tweens) if (tween.target === target) tween.clear();
  }

  update(now: number): void {
    const { tweens } = this;
    // A tween begun by a completion of this frame moves from the next frame on.
    const count = tweens.length;
    for (let i = 0; i < count; i++) {
      const tween = tweens[i];
      if (tween.isRunning) guarded(() => tween.update(now));
    }
    let kept = 0;
    for (const tween of tweens) if (tween.isRunning) tweens[kept++] = tween;
    tweens.length = kept;
  }
}
