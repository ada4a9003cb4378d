import type { Armature } from '#engine/skeleton/Armature';
import { ESkeletonAction } from './ESkeletonAction.ts';
import { GSkeleton } from './GSkeleton.ts';

const { STAND, DEATH, RUN, GET_HIT, ATTACK, KILL } = ESkeletonAction;

/** Frames a second that are enough for an action: many fighters move at once. */
const maxFps = { [GET_HIT]: 15, [DEATH]: 15, [ATTACK]: 25, [STAND]: 25, [KILL]: 25, [RUN]: 18 };

/** Over how many ms the beginnings of one action are spread among the models that play it. */
const spread: Record<string, number> = { [STAND]: 700, [DEATH]: 400, [RUN]: 200 };

/** A fighter or another model with actions. */
export class GSkeletonAction extends GSkeleton {
  private readonly random = Math.random();

  override setBaseSk(skeleton: Armature): void {
    super.setBaseSk(skeleton);
    this.setFadeIn(true);
  }

  protected override setVelaSkActionMaxFps(): void {
    for (const [action, fps] of Object.entries(maxFps)) this.velaSkeleton?.setActionMaxFps(action, fps);
  }

  protected override getActionStartTime(): number {
    return Math.floor((spread[this.actionName] ?? 0) * this.random);
  }
}
