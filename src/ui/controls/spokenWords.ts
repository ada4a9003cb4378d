/** What somebody says, in a bubble whose tail leads down to his head. */
import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import type { RichText } from '#engine/ui/RichText';
import { evenLines } from './evenLines.ts';

/** Above and below the text. */
const padding = 14;
const tailHeight = 12;
/** From the tip of the tail to the ends of the words. */
const besideTail = 24;
/** How far apart the places are that are tried. */
const step = 12;

/** Writes the words, and makes the bubble as large as they need. */
export function writeWords(view: Sprite & { readonly bubble: RichText }, text: string): void {
  const { bubble } = view;
  bubble.innerHTML = text;
  evenLines(bubble);
  view.size(bubble.width + 2 * bubble.x, bubble.contextHeight + padding);
}

export const hidesNobody = (area: Rectangle, others: readonly Rectangle[]): boolean =>
  !others.some((one) => one.intersects(area));

/**
 * Where a bubble of this size hides none of the others: right over the speaker's head, or as near to it as its tail still
 * reaches him. Undefined if there is no such place on the ground.
 */
export function placeOverHead(
  { width, height }: { readonly width: number; readonly height: number },
  head: { readonly x: number; readonly y: number },
  ground: Rectangle,
  others: readonly Rectangle[],
): Rectangle | undefined {
  const reach = Math.max(0, width / 2 - besideTail);
  const areas = [new Rectangle(head.x - width / 2, head.y - tailHeight - height, width, height)];
  const [{ x, y }] = areas;
  for (let aside = step; aside <= reach; aside += step) {
    areas.push(new Rectangle(x - aside, y, width, height), new Rectangle(x + aside, y, width, height));
  }
  const isInSight = (area: Rectangle) => area.x >= ground.x && area.right <= ground.right && area.y >= ground.y;
  return areas.find((area) => isInSight(area) && hidesNobody(area, others));
}
