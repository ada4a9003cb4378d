import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { TextControl } from '#engine/text/TextControl';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { Skinned } from '#engine/ui/Skinned';
import { TextInput } from '#engine/ui/TextInput';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { LandPicture } from '#world/LandPicture';

/** A piece of text, an item or a button, where it can be seen on the stage. */
interface Seen {
  readonly node: Sprite;
  readonly text: string;
  readonly area: Rectangle;
  /** How many pictures lie below it. */
  readonly above: number;
  /** What the player moves it with, if anything. */
  readonly scroller: Sprite | null;
}

/** The part of the stage that shows a node's content, and where its content may lie for the player to bring it there. */
interface Room {
  readonly seen: Rectangle;
  readonly reach: Rectangle;
  readonly scroller: Sprite | null;
}

/** What a screen shows, from bottom to top. */
export interface Sight {
  readonly root: Sprite;
  readonly texts: readonly Seen[];
  /** Items and buttons. */
  readonly things: readonly Seen[];
  readonly pictures: readonly Picture[];
  readonly outOfReach: readonly string[];
}

interface Picture {
  readonly node: Sprite;
  readonly area: Rectangle;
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

function both(one: Rectangle, other: Rectangle): Rectangle {
  const [x, y] = [Math.min(one.x, other.x), Math.min(one.y, other.y)];
  return new Rectangle(x, y, Math.max(one.right, other.right) - x, Math.max(one.bottom, other.bottom) - y);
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
export const barsOf = (node: Sprite): ScrollBar[] =>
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
  if (isLand(node, around)) return { seen, reach: everywhere, scroller: node };
  const bars = barsOf(node);
  // A text that is dragged through its own room stays where it is.
  const scroller = node instanceof TextControl ? around.scroller : node;
  if (bars.length > 0) return { seen, reach: widened(window ?? around.reach, bars), scroller };
  return { seen, reach: window ? common(around.reach, window) : around.reach, scroller: around.scroller };
}

/** Looks at everything that can be read or pressed below a node. */
export function lookAt(root: Sprite, screen: Rectangle): Sight {
  const texts: Seen[] = [];
  const things: Seen[] = [];
  const pictures: Picture[] = [];
  const outOfReach: string[] = [];

  const note = (
    list: Seen[],
    above: number,
    node: Sprite,
    text: string,
    area: Rectangle,
    { seen, reach, scroller }: Room,
  ) => {
    if (!isWithin(area, reach, slack.edges)) outOfReach.push(`${nameOf(node, root)} "${text}" lies out of reach`);
    const visible = common(area, seen);
    if (!isEmpty(visible)) list.push({ node, text, area: visible, above, scroller });
  };

  const visit = (node: Sprite, around: Room): void => {
    if (!node.visible || node.alpha === 0 || node.scaleX === 0) return;
    const room = roomWithin(node, around);
    const above = pictures.length;
    if (isPicture(node)) pictures.push({ node, area: common(wholeOf(node), room.seen) });
    if (node instanceof TextControl && !(node instanceof TextInput)) {
      for (const { text, area } of linesOf(node)) note(texts, above, node, text, area, room);
    }
    if (node instanceof GoodsItem) note(things, above, node, node.goodsVo?.name ?? '', wholeOf(node), room);
    if (node instanceof Button && node.label) note(things, above, node, node.label, wholeOf(node), room);
    for (const child of node.children) visit(child, room);
  };
  visit(root, { seen: screen, reach: screen, scroller: null });
  return { root, texts, things, pictures, outOfReach };
}

/** What can't be seen or reached on a screen, and what runs into its neighbours. */
export function findCrowding({ root, texts, things, pictures, outOfReach }: Sight): string[] {
  const found = [...outOfReach];
  const compare = (one: Seen, other: Seen, most: number) => {
    const shared = common(one.area, other.area);
    if (shared.width <= most || shared.height <= most) return;
    if (one.text === other.text || areRelated(one.node, other.node)) return;
    // What brings a ground of its own lies above the other, as bubbles and marks do.
    const [lower, upper] = one.above <= other.above ? [one, other] : [other, one];
    // What scrolls away below something else comes out again.
    if (lower.scroller && lower.scroller !== upper.scroller) return;
    const first = lower.above + (isPicture(lower.node) ? 1 : 0);
    if (pictures.slice(first, upper.above).some(({ area }) => isWithin(shared, area, 2))) return;
    found.push(`${nameOf(one.node, root)} "${one.text}" runs into ${nameOf(other.node, root)} "${other.text}"`);
  };
  for (const [list, most] of [
    [texts, slack.texts],
    [things, slack.things],
  ] as const) {
    for (const [index, one] of list.entries()) for (const other of list.slice(index + 1)) compare(one, other, most);
  }
  for (const text of texts) for (const thing of things) compare(text, thing, slack.edges);
  return found;
}

/** The picture on which each text stands whole, both by name: the topmost one. */
export function groundsOf({ root, texts, pictures }: Sight): Map<string, string> {
  const grounds = new Map<string, string>();
  for (const [node, { area, above }] of wholeTexts(texts)) {
    const ground = pictures
      .slice(0, above)
      .findLast((picture) => isGround(picture) && isWithin(area, picture.area, slack.texts));
    if (ground) grounds.set(nameOf(node, root), nameOf(ground.node, root));
  }
  return grounds;
}

/** The texts that reach beyond the pictures on which they are meant to stand. */
export function findStrays({ root, texts, pictures }: Sight, grounds: ReadonlyMap<string, string>): string[] {
  const areas = new Map(pictures.map(({ node, area }) => [nameOf(node, root), area]));
  return [...wholeTexts(texts)].flatMap(([node, { area }]) => {
    const name = nameOf(node, root);
    const ground = grounds.get(name) ?? '';
    const room = areas.get(ground);
    return !room || isWithin(area, room, slack.edges) ? [] : [`${name} leaves ${ground}`];
  });
}

/** What a notch of the given height hides. What can be moved comes out again. */
export function findHidden({ root, texts, things }: Sight, notch: number): string[] {
  return [...texts, ...things]
    .filter(({ area, scroller }) => area.y < notch && !scroller)
    .map(({ node, text }) => `${nameOf(node, root)} "${text}" lies behind the notch`);
}

/** Panels, plates and bubbles are stretched to their size. The filling of a progress bar has the size of what it tells. */
const isGround = ({ node }: Picture) => node instanceof Skinned && node.sizeGrid !== '' && node.name !== 'bar';

/** All lines of a text together. */
function wholeTexts(texts: readonly Seen[]): Map<Sprite, Seen> {
  const wholes = new Map<Sprite, Seen>();
  for (const line of texts) {
    const before = wholes.get(line.node);
    wholes.set(line.node, before ? { ...line, area: both(before.area, line.area) } : line);
  }
  return wholes;
}

const isPicture = (node: Sprite) => node instanceof Skinned && node.skin !== '' && node.alpha > 0.9;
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

/** The way to a node. Those without a name of their own are told apart by their places. */
function nameOf(node: Sprite, root: Sprite): string {
  const names: string[] = [];
  for (let one: Sprite | null = node; one && one !== root; one = one.parent) {
    const { name, parent } = one;
    const kind = one.constructor.name;
    const isAlone = name !== '' && parent?.getChildByName(name) === one && name !== kind;
    names.unshift(isAlone ? name : `${name || kind}${parent?.getChildIndex(one) ?? ''}`);
  }
  return names.join('.');
}
