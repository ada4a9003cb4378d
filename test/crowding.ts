import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { TextControl } from '#engine/text/TextControl';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { Skinned } from '#engine/ui/Skinned';
import { TextInput } from '#engine/ui/TextInput';
import { GoodsItem } from '#widgets/GoodsItem';
import { LandPicture } from '#world/LandPicture';

/** A piece of text, an item or a button, where it can be seen on the stage. */
interface Seen {
  readonly node: Sprite;
  readonly text: string;
  readonly area: Rectangle;
  /** How many pictures lie below it. */
  readonly above: number;
}

/** The part of the stage that shows a node's content, and where its content may lie for the player to bring it there. */
interface Room {
  readonly seen: Rectangle;
  readonly reach: Rectangle;
}

/** Neighbours may touch: letters have room around them, and items their marks. */
const slack = { texts: 4, things: 14, edges: 8 };
/** How much larger than its window something is that players move about, like a map. */
const leastLand = 100;
const everywhere = new Rectangle(-1e4, -1e4, 2e4, 2e4);

function common(one: Rectangle, other: Rectangle): Rectangle {
  const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)];
  return new Rectangle(x, y, Math.min(one.right, other.right) - x, Math.min(one.bottom, other.bottom) - y);
}

const isEmpty = ({ width, height }: Rectangle) => width <= 0 || height <= 0;

function isWithin(inner: Rectangle, outer: Rectangle, most: number): boolean {
  const { width, height } = common(inner, outer);
  return width >= inner.width - most && height >= inner.height - most;
}

/** A rectangle of the node in the coordinates of the stage. */
function areaOf(node: Sprite, { x, y, width, height }: Pick<Rectangle, 'x' | 'y' | 'width' | 'height'>): Rectangle {
  const start = node.localToGlobal(new Point(x, y));
  const end = node.localToGlobal(new Point(x + width, y + height));
  const [left, top] = [Math.min(start.x, end.x), Math.min(start.y, end.y)];
  return new Rectangle(left, top, Math.abs(end.x - start.x), Math.abs(end.y - start.y));
}

const wholeOf = (node: Sprite) => areaOf(node, { x: 0, y: 0, width: node.width, height: node.height });

/** The bars that move the node or what it shows. */
const barsOf = (node: Sprite): ScrollBar[] =>
  [...node.children, ...(node.parent?.children ?? [])].filter(
    (child): child is ScrollBar => child instanceof ScrollBar && child.target === node && child.max > child.min,
  );

function widened({ x, y, width, height }: Rectangle, bars: readonly ScrollBar[]): Rectangle {
  const reach = new Rectangle(x, y, width, height);
  for (const { isVertical, value, min, max } of bars) {
    if (isVertical) {
      reach.y -= value - min;
      reach.height += max - min;
    } else {
      reach.x -= value - min;
      reach.width += max - min;
    }
  }
  return reach;
}

/** What stands on a land has its place from the map, and lands larger than their window are moved about. */
const isLand = (node: Sprite, { seen }: Room) =>
  node instanceof LandPicture || (node.hasOwnWidth && node.width > seen.width + leastLand && !(node instanceof Image));

function roomWithin(node: Sprite, around: Room): Room {
  const { scrollRect } = node;
  const window = scrollRect && areaOf(node, scrollRect);
  const seen = window ? common(around.seen, window) : around.seen;
  if (isLand(node, around)) return { seen, reach: everywhere };
  const bars = barsOf(node);
  if (bars.length > 0) return { seen, reach: widened(window ?? around.reach, bars) };
  return { seen, reach: window ? common(around.reach, window) : around.reach };
}

/** What can't be seen or reached on a screen, and what runs into its neighbours. */
export function findCrowding(root: Sprite, screen: Rectangle): string[] {
  const texts: Seen[] = [];
  const things: Seen[] = [];
  const pictures: Rectangle[] = [];
  const found: string[] = [];

  const note = (node: Sprite, text: string, area: Rectangle, { seen, reach }: Room, list: Seen[]) => {
    if (!isWithin(area, reach, slack.edges)) found.push(`${nameOf(node, root)} "${text}" lies out of reach`);
    const visible = common(area, seen);
    if (!isEmpty(visible)) list.push({ node, text, area: visible, above: pictures.length });
  };

  const visit = (node: Sprite, around: Room): void => {
    if (!node.visible || node.alpha === 0 || node.scaleX === 0) return;
    const room = roomWithin(node, around);
    if (node instanceof Skinned && node.skin && node.alpha > 0.9) pictures.push(wholeOf(node));
    if (node instanceof TextControl && !(node instanceof TextInput)) {
      for (const { text, area } of linesOf(node)) note(node, text, area, room, texts);
    }
    if (node instanceof GoodsItem) note(node, node.goodsVo?.name ?? '', wholeOf(node), room, things);
    if (node instanceof Button && node.label) note(node, node.label, wholeOf(node), room, things);
    for (const child of node.children) visit(child, room);
  };
  visit(root, { seen: screen, reach: screen });

  const compare = (list: readonly Seen[], most: number) => {
    for (const [index, one] of list.entries()) {
      for (let next = index + 1; next < list.length; next++) {
        const other = list[next]!;
        const { width, height } = common(one.area, other.area);
        if (width <= most || height <= most || one.text === other.text || areRelated(one.node, other.node)) continue;
        const shared = common(one.area, other.area);
        // What brings a ground of its own lies above the other, as bubbles do.
        if (pictures.slice(one.above, other.above).some((picture) => isWithin(shared, picture, 2))) continue;
        found.push(`${nameOf(one.node, root)} "${one.text}" runs into ${nameOf(other.node, root)} "${other.text}"`);
      }
    }
  };
  compare(texts, slack.texts);
  compare(things, slack.things);
  return found;
}

const areRelated = (one: Sprite, other: Sprite) => one.contains(other) || other.contains(one);

/** The ink of each line and look. */
function linesOf(node: TextControl): { text: string; area: Rectangle }[] {
  const { textX, textY } = node;
  return node.drawnText.runs
    .filter(({ text }) => text.trim() !== '')
    .map(({ text, style: { size }, x, baseline, width }) => {
      const ink = { x: textX + x, y: textY + baseline - 0.8 * size, width, height: 0.85 * size };
      return { text, area: areaOf(node, ink) };
    });
}

function nameOf(node: Sprite, root: Sprite): string {
  const names: string[] = [];
  for (let one: Sprite | null = node; one && one !== root; one = one.parent) {
    names.unshift(one.name || one.constructor.name);
  }
  return names.join('.');
}
