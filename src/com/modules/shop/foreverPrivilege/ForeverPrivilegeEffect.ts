import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Method } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { CommonForeverPrivilegeItem } from './CommonForeverPrivilegeItem.ts';

interface Place {
  readonly x: number;
  readonly y: number;
}

const flightMs = 300;
/** The flight counts as ended after this time, even if its pictures haven't come. */
const longestMs = 3500;

/**
 * A light that flies from a reward to the badge of a privilege, which puts a share of it aside. A node has one flight
 * at a time.
 */
export class ForeverPrivilegeEffect {
  private static readonly flights = new WeakMap<Sprite, ForeverPrivilegeEffect>();

  isPlaying = true;
  private readonly parent: Sprite;
  private readonly startPos: Place;
  private readonly endPos: Place;
  private readonly privilege_id: number;
  private readonly onEnd: () => void;

  /** Starts a flight, unless one is on its way already, and runs the callback at its end. */
  static newInstance(
    parent: Sprite,
    startPos: Place,
    endPos: Place,
    privilege_id: number,
    caller: unknown = null,
    callback: Method | null = null,
    args: unknown[] = [],
  ): ForeverPrivilegeEffect {
    const flying = ForeverPrivilegeEffect.flights.get(parent);
    if (flying) return flying;
    const onEnd = () => callback?.apply(caller, args);
    const flight = new ForeverPrivilegeEffect(parent, startPos, endPos, privilege_id, onEnd);
    ForeverPrivilegeEffect.flights.set(parent, flight);
    flight.ShowBuffEffect1();
    return flight;
  }

  private constructor(parent: Sprite, startPos: Place, endPos: Place, privilege_id: number, onEnd: () => void) {
    this.parent = parent;
    this.startPos = startPos;
    this.endPos = endPos;
    this.privilege_id = privilege_id;
    this.onEnd = onEnd;
  }

  /** First the light flashes above the reward. */
  private ShowBuffEffect1(): void {
    this.parent.timer.once(longestMs, this, this.clearEffect);
    this.flash(this.startPos, this.ShowBuffEffect2);
  }

  /** Then it flies to the badge, which appears now. */
  private ShowBuffEffect2(): void {
    const { parent, startPos, endPos, privilege_id } = this;
    CommonForeverPrivilegeItem.newInstance(parent, privilege_id, endPos.x - 80, endPos.y - 65);
    const comet = EffectUtil.ShowEffect('trial_bufffeixing', parent, true, startPos.x, startPos.y);
    comet.rotation = (Math.atan2(endPos.y - startPos.y, endPos.x - startPos.x) * 180) / Math.PI;
    const onComplete = () => {
      comet.destroy();
      this.ShowBuffEffect3();
    };
    Tween.to(comet, { x: endPos.x, y: endPos.y }, flightMs, { onComplete });
  }

  /** At last it goes out in the badge. */
  private ShowBuffEffect3(): void {
    this.flash({ x: this.endPos.x - 10, y: this.endPos.y }, this.clearEffect);
  }

  private flash({ x, y }: Place, onEnd: () => void): void {
    EffectUtil.ShowEffect('trial_buffguangdian', this.parent, false, x, y).once(ModuleCommand.NOLOOP_END, this, onEnd);
  }

  private clearEffect(): void {
    if (!this.isPlaying) return;
    this.isPlaying = false;
    this.parent.timer.clear(this, this.clearEffect);
    ForeverPrivilegeEffect.flights.delete(this.parent);
    this.onEnd();
  }
}
