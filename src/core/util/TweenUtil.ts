import { EventType } from '#engine/core/EventType';
import { type Ease, ease } from '#engine/core/ease';
import { entryOf } from '#engine/core/entryOf';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import type { Label } from '#engine/ui/Label';
import { StringUtil } from './StringUtil.ts';

type Target = Sprite | null;

const pulses = new WeakMap<Sprite, Tween[]>();
/** Kept, as a new shake may begin while one is under way. */
const restRotations = new WeakMap<Sprite, number>();

/** Small movements that many screens use. All end with their node; those without end do only then. */
export class TweenUtil {
  /** Grows or shrinks to a scale and back, about the node's middle. A pulse under way gives way to the new one. */
  static toScaleAndRevert(target: Target, toScale = 2, halfMs = 250, holdMs = 500, easing: Ease = ease.linear): void {
    if (!isAlive(target)) return;
    for (const tween of pulses.get(target) ?? []) tween.clear();
    target.lookScale = 1;
    // Neighbours and the pointer don't notice: a button that gives way must not slip from under the finger.
    const lookScale = Math.abs(toScale / (target.scaleX || 1));
    pulses.set(target, [
      Tween.to(target, { lookScale }, halfMs, { ease: easing }),
      Tween.to(target, { lookScale: 1 }, halfMs, { ease: easing, delay: halfMs + holdMs }),
    ]);
  }

  /** Makes every press shrink the node for a moment. */
  static setButtonClickScale(target: Target, duration = 150, toScale = 0.85): void {
    target?.on(EventType.MOUSE_DOWN, target, () => TweenUtil.toScaleAndRevert(target, toScale, duration, 0));
  }

  /** Fades out and in without end. */
  static onLight(target: Target, duration = 1500, easing: Ease = ease.linear, dimmest = 0.01): void {
    if (!isAlive(target)) return;
    const alpha = target.alpha === 1 ? dimmest : 1;
    const onComplete = () => TweenUtil.onLight(target, duration, easing, dimmest);
    Tween.to(target, { alpha }, duration, { ease: easing, onComplete });
  }

  /** Floats down by the offset and up again without end. */
  static onUpDown(target: Target, offsetY = 20, duration = 1500, easing: Ease = ease.linear): void {
    if (!isAlive(target)) return;
    const onComplete = () => TweenUtil.onUpDown(target, -offsetY, duration, easing);
    Tween.to(target, { y: target.y + offsetY }, duration, { ease: easing, onComplete });
  }

  static onLeftRight(target: Target, offsetX = 20, duration = 1500, easing: Ease = ease.linear): void {
    if (!isAlive(target)) return;
    const onComplete = () => TweenUtil.onLeftRight(target, -offsetX, duration, easing);
    Tween.to(target, { x: target.x + offsetX }, duration, { ease: easing, onComplete });
  }

  /** Swings about the node's own rotation, then rests for a pause and begins anew. */
  static shakeSelf(target: Target, stepMs: number, steps: number, angle = 5, isLooping = true, pause = 1000): void {
    if (!isAlive(target)) return;
    const rest = entryOf(restRotations, target, () => target.rotation);
    const swing = (step: number, delay: number): void => {
      const isLast = step >= steps;
      const rotation = isLast ? rest : rest + (step % 2 === 0 ? angle : -angle);
      const onComplete = () => {
        if (!isLast) swing(step + 1, 0);
        else if (isLooping) swing(1, pause);
      };
      Tween.to(target, { rotation }, stepMs, { delay, onComplete });
    };
    swing(1, 0);
  }

  /** Lets the node come from the side to where it stands now. */
  static slideFromSide(target: Target, x: number, duration = 300, delay = 0, easing: Ease = ease.linear): void {
    slideIn(target, { x, alpha: 0 }, duration, delay, easing);
  }

  static slideFromUpOrDown(target: Target, y: number, duration = 300, delay = 0, easing: Ease = ease.linear): void {
    slideIn(target, { y, alpha: 0 }, duration, delay, easing);
  }

  /** Counts from the number in the label's text to the one in the new text. Without one the text is there at once. */
  static labelNumberLerp(label: Label, text: string, duration = 400, easing: Ease = ease.linear): Tween | null {
    const digits = StringUtil.removeNotNumber(text);
    const goal = Number(digits);
    if (label.destroyed || digits === '' || Number.isNaN(goal)) {
      label.text = text;
      return null;
    }
    const decimals = digits.split('.')[1]?.length ?? 0;
    // From 99999 to 10.2万 the number rises.
    const known = Number(StringUtil.removeNotNumber(label.text)) || 0;
    const start = (known * StringUtil.unitOf(label.text)) / StringUtil.unitOf(text);
    return TweenUtil.runNumber(label, start, goal, duration, easing, (number) => {
      label.text = text.replace(goal.toFixed(decimals), number.toFixed(decimals));
    });
  }

  /** Runs a number from one value to another for as long as a node lives that shows it. */
  static runNumber(
    node: Sprite,
    from: number,
    to: number,
    duration: number,
    easing: Ease,
    show: (number: number) => void,
    onComplete?: () => void,
  ): Tween {
    // Kept on the node, as tweens end with their target.
    const counter = Object.assign(node, { $number: from });
    return Tween.to(counter, { $number: to }, duration, {
      ease: easing,
      onUpdate: () => show(counter.$number),
      onComplete,
    });
  }
}

function slideIn(target: Target, from: Record<string, number>, ms: number, delay: number, easing: Ease): void {
  if (!isAlive(target)) return;
  target.visible = false;
  target.timer.once(delay, target, () => {
    target.visible = true;
    Tween.from(target, from, ms, { ease: easing });
  });
}

function isAlive(target: Target): target is Sprite {
  return target !== null && !target.destroyed;
}
