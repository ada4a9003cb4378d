import { isBelowPage } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { TextControl } from '#engine/text/TextControl';
import { Button } from '#engine/ui/Button';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';

/** A node, or a part of it, in the coordinates of another one. */
export function areaIn(view: Sprite, node: Sprite, part = new Rectangle(0, 0, node.width, node.height)): Rectangle {
  const start = view.globalToLocal(node.localToGlobal(new Point(part.x, part.y)));
  const end = view.globalToLocal(node.localToGlobal(new Point(part.right, part.bottom)));
  // Mirrored nodes end at their left.
  const [x, y] = [Math.min(start.x, end.x), Math.min(start.y, end.y)];
  return new Rectangle(x, y, Math.abs(end.x - start.x), Math.abs(end.y - start.y));
}

/** Whether a point of a node lies within the lists and panels that it scrolls in. */
export function isScrolledInSight(node: Sprite, { x, y }: Point): boolean {
  const place = node.localToGlobal(new Point(x, y));
  for (let { parent } = node; parent; parent = parent.parent) {
    const inParent = parent.scrollRect && parent.globalToLocal(new Point(place.x, place.y));
    if (inParent && !parent.scrollRect!.contains(inParent.x, inParent.y)) return false;
  }
  return true;
}

/**
 * The largest size of what is pressed as a whole: icons, items and the cards of heroes. Larger nodes that take clicks
 * are grounds and buildings.
 */
const largestIcon = 165;
/** The same for single pictures, such as banners. */
const largestPicture = 320;

/** Where something is to be read or pressed on the screen, in the coordinates of a view, which itself doesn't count. */
export function takenPlaces(view: Sprite): Rectangle[] {
  const places: Rectangle[] = [];
  const visit = (node: Sprite) => {
    if (node === view || !node.visible || node.alpha === 0) return;
    if (node.parent === dialogs && isBelowPage(node)) return;
    const isRead = node instanceof TextControl && node.textWidth > 0;
    const largest = node instanceof Image ? largestPicture : largestIcon;
    // Cells that let taps through are only pressed where something stands in them.
    const isPressed = node.hasListener(EventType.CLICK) && !node.mouseThrough;
    const isIcon = isPressed && node.width > 0 && node.width <= largest;
    if (isRead || isIcon || node instanceof Button) places.push(areaIn(view, node));
    else for (const child of node.children) visit(child);
  };
  visit(engine.stage);
  return places;
}

/** Covering half a word is as bad as lying so many pixels farther away from the wanted place. */
const pixelsPerWay = 15;

/** The place that hides the least and lies near: `wayOf` says how far each one is from where it would lie best. */
export function freestOf<Place>(
  places: readonly Place[],
  taken: readonly Rectangle[],
  areaOf: (place: Place) => Rectangle,
  wayOf: (place: Place) => number,
): Place {
  const costOf = (place: Place) => {
    const area = areaOf(place);
    return wayOf(place) + hiddenBy(area, taken) / pixelsPerWay;
  };
  const costs = places.map(costOf);
  return places[costs.indexOf(Math.min(...costs))];
}

/** How much of what is to be read or pressed lies below an area. */
export const hiddenBy = (area: Rectangle, taken: readonly Rectangle[]) =>
  taken.reduce((sum, one) => sum + overlap(area, one), 0);

function overlap(a: Rectangle, b: Rectangle): number {
  const width = Math.min(a.right, b.right) - Math.max(a.x, b.x);
  const height = Math.min(a.bottom, b.bottom) - Math.max(a.y, b.y);
  return Math.max(0, width) * Math.max(0, height);
}
