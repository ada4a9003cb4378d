/*
 * Adds ten icons of random kinds at one point of the screen, scatters them and sends them on to
 * another; each is destroyed on arrival.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import type { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';

const kinds = [ItemConst.COST_EXP, ItemConst.COST_HERO_EXP, ItemConst.COST_SILVER, ItemConst.COST_TRIVAL];
const count = 10;
const scatter = { distance: 100, ms: 300 };
const restMs = 700;
const pixelsPerSecond = 800;
const iconSize = 44;

/**
 * From -100 up to 100 on each axis; a random 0.75 gives 50.
 */
const anyOffset = () => (2 * Math.random() - 1) * scatter.distance;

/** What a beaten enemy drops: icons that scatter around him and fly to the box. */
export function flyIncome(screen: Sprite, from: Point, to: Point): void {
  for (let index = 0; index < count; index++) {
    const icon = screen.addChild(new Image(UrlConfig.getGoodsIconByTypeId(ArrayUtil.anyOf(kinds)!)));
    icon.mouseEnabled = false;
    icon.size(iconSize, iconSize).pos(from.x, from.y);
    // The first one flies straight.
    const [x, y] = index === 0 ? [from.x, from.y] : [from.x + anyOffset(), from.y + anyOffset()];
    Tween.to(icon, { x, y }, scatter.ms);
    // Measured from the scattered place, so that far icons fly longer: 400 pixels take 500 ms. The
    // delay below counts from the start, so an icon rests 400 ms after its 300 ms scatter.
    const flyMs = (1000 * Math.hypot(to.x - x, to.y - y)) / pixelsPerSecond;
    Tween.to(icon, { x: to.x, y: to.y }, flyMs, { delay: restMs, onComplete: () => icon.destroy() });
  }
}
