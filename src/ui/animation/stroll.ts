import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { ESkeletonAction } from './ESkeletonAction.ts';
import type { GSkeleton } from './GSkeleton.ts';

/** Pixels in a second, as fast as their feet go; and how long they look about at either end. */
const walkingSpeed = 29;
const restMs = 4000;

/**
 * Lets a figure walk `way` pixels to the right or, below 0, to the left, look about, and walk back again, for as long
 * as it lives. To take something else along, lay it with the figure on `carrier`.
 */
export function stroll(figure: GSkeleton, way: number, carrier: Sprite = figure): void {
  figure.scaleX = Math.sign(way);
  figure.PlayActionByIndex(0);
  const rest = () => {
    figure.actionIndex = -1;
    figure.playAction(ESkeletonAction.STAND);
    figure.timer.once(restMs, figure, stroll, [figure, -way, carrier]);
  };
  Tween.to(carrier, { x: carrier.x + way }, (Math.abs(way) / walkingSpeed) * 1000, { onComplete: rest });
}
