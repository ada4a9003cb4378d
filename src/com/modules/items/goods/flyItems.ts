import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';

const scatter = { distance: 100, ms: 300 };
const restMs = 700;
const pixelsPerSecond = 800;
const iconSize = 44;

const anyOffset = () => (2 * Math.random() - 1) * scatter.distance;

/** Icons of items that scatter around a place and fly to another one: what was won goes where it is kept. */
export function flyItems(screen: Sprite, typeIds: readonly number[], from: Point, to: Point): void {
  for (const [index, typeId] of typeIds.entries()) {
    const icon = screen.addChild(new Image(UrlConfig.getGoodsIconByTypeId(typeId)));
    icon.mouseEnabled = false;
    icon.size(iconSize, iconSize).pos(from.x, from.y);
    // The first one flies straight.
    const [x, y] = index === 0 ? [from.x, from.y] : [from.x + anyOffset(), from.y + anyOffset()];
    Tween.to(icon, { x, y }, scatter.ms);
    const flyMs = (1000 * Math.hypot(to.x - x, to.y - y)) / pixelsPerSecond;
    Tween.to(icon, { x: to.x, y: to.y }, flyMs, { delay: restMs, onComplete: () => icon.destroy() });
  }
}
