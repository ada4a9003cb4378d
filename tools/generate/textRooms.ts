import type { SceneDescription } from '#engine/scene/description';

interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A node as it is laid out, in the coordinates of the scene. */
interface Placed {
  readonly node: SceneDescription;
  readonly area: Area;
  /** From the scene down to the node. */
  readonly path: readonly SceneDescription[];
}

type Size = readonly [width: number | null, height: number | null];

/** Between a text and what stands beside or below it. */
const gap = 4;
/** How wide panels' frames are; those of small plates are narrower. */
const frame = 4;
const frameShare = 0.1;
/** Letters that names and numbers have at least; what stands beside them leaves so much room. */
const usualLetters = 4;
/** Pictures of this size show something; texts may lie on them. */
const largePicture = 100;
const lineHeight = 1.2;
/** Names below cells hang out of their scenes: lists leave them room for two lines of small letters. */
const hangingHeight = 40;

const isText = ({ type }: SceneDescription) => type === 'Label' || type === 'RichText';
const isLine = ({ type }: SceneDescription) => type === 'HBox' || type === 'VBox';
const scrollsDown = ({ type, props }: SceneDescription) =>
  /^(Soft)?Panel$/.test(type) && props?.direction !== 'horizontal';
const numberOf = ({ props = {} }: SceneDescription, name: string) => {
  const value = props[name];
  return typeof value === 'number' ? value : null;
};

const hasOwnHeight = (node: SceneDescription) =>
  numberOf(node, 'height') !== null || (numberOf(node, 'top') !== null && numberOf(node, 'bottom') !== null);

/** Sizes of the screens that scenes embed, by their names. */
type EmbeddedSizes = ReadonlyMap<string, Size>;

export const sizeOfRoot = (root: SceneDescription): Size => [numberOf(root, 'width'), numberOf(root, 'height')];

/**
 * Texts of tables, messages and players have any length. Each text that code fills is told here how much room its scene
 * leaves it: `maxWidth` up to what stands beside it, `maxHeight` up to what stands below it or where its ground ends.
 * Controls keep within both, with smaller letters at first. Texts in lines (`VBox`, `HBox`) push on what comes after
 * them, and those that are `growing` (see the kit) have code that makes room for them.
 */
export function giveRooms(root: SceneDescription, embedded: EmbeddedSizes): void {
  const [width, height] = sizeOfRoot(root);
  if (width === null) return;
  const all: Placed[] = [];
  const scene = { left: 0, top: 0, right: width, bottom: height ?? Number.POSITIVE_INFINITY };
  placeChildren(root, scene, [root], embedded, all);
  for (const placed of all) if (wantsRoom(placed)) giveRoom(placed, scene, all);
}

function wantsRoom({ node, path }: Placed): boolean {
  const parents = path.slice(0, -1);
  const line = parents.findLastIndex(isLine);
  return isText(node) && node.var !== undefined && (line < 0 || parents.slice(line + 1).some(hasOwnHeight));
}

/** What stands in a line has its place from there: texts in it only know their neighbours within the same entry. */
function isNear(other: Placed, { path }: Placed): boolean {
  const entry = path[path.slice(0, -1).findLastIndex(isLine) + 1];
  return other.path.includes(entry);
}

/** What scrolls goes on beyond its window, whatever lies below that: only what scrolls with it ends it. */
function isOnSameSheet(other: Placed, { path }: Placed): boolean {
  const panel = path.findLast(scrollsDown);
  return !panel || (other.node !== panel && other.path.includes(panel));
}

// ---- layout ----

function placeChildren(
  parent: SceneDescription,
  around: Area,
  path: readonly SceneDescription[],
  embedded: EmbeddedSizes,
  all: Placed[],
): void {
  for (const node of parent.child ?? []) {
    const area = areaOf(node, around, embedded);
    const way = [...path, node];
    all.push({ node, area, path: way });
    const inner = scrollsDown(node) ? { ...area, bottom: Number.POSITIVE_INFINITY } : area;
    placeChildren(node, inner, way, embedded, all);
  }
}

function areaOf(node: SceneDescription, around: Area, embedded: EmbeddedSizes): Area {
  const [width, height] = naturalSize(node, embedded);
  const across = spanOf(
    node,
    ['left', 'right', 'centerX', 'x', 'anchorX', 'scaleX'],
    [around.left, around.right],
    width,
  );
  const down = spanOf(
    node,
    ['top', 'bottom', 'centerY', 'y', 'anchorY', 'scaleY'],
    [around.top, around.bottom],
    height,
  );
  return { left: across[0], right: across[1], top: down[0], bottom: down[1] };
}

function naturalSize(node: SceneDescription, embedded: EmbeddedSizes): Size {
  const [ownWidth, ownHeight] = [numberOf(node, 'width'), numberOf(node, 'height')];
  if (isText(node)) {
    const size = numberOf(node, 'fontSize') ?? 20;
    const letters = Math.max(String(node.props?.text ?? '').length, node.var ? usualLetters : 1);
    return [ownWidth ?? letters * size, ownHeight ?? size * lineHeight];
  }
  const [width, height] = embedded.get(node.type) ?? [null, null];
  return [ownWidth ?? width, ownHeight ?? height];
}

type PlaceNames = readonly [start: string, end: string, center: string, at: string, anchor: string, scale: string];

/** Where the node begins and ends, as controls place themselves. */
function spanOf(node: SceneDescription, names: PlaceNames, [from, to]: [number, number], size: number | null) {
  const [start, end, center, at, anchor, scale] = names.map((name) => numberOf(node, name));
  const length = (size ?? 0) * Math.abs(scale ?? 1);
  if (start !== null && end !== null) return [from + start, to - end] as const;
  const beginning = () => {
    if (center !== null) return (from + to - length) / 2 + center;
    if (start !== null) return from + start;
    return end !== null ? to - end - length : from + (at ?? 0) - (anchor ?? 0) * length;
  };
  const first = beginning();
  return [first, first + length] as const;
}

// ---- rooms ----

function giveRoom(text: Placed, scene: Area, all: readonly Placed[]): void {
  const neighbours = all.filter((other) => isInTheWay(other, text) && !areAlternatives(text, other, all));
  const ground = groundOf(text, scene, all);
  text.node.props ??= {};
  giveWidth(text, neighbours, ground);
  giveHeight(text, neighbours, ground);
}

const hasOwnWidth = (node: SceneDescription) =>
  numberOf(node, 'width') !== null || (numberOf(node, 'left') !== null && numberOf(node, 'right') !== null);

function giveWidth({ node, area }: Placed, neighbours: readonly Placed[], ground: Area): void {
  const props = node.props!;
  if (hasOwnWidth(node) || props.maxWidth !== undefined || node.type !== 'Label') return;
  const beside = neighbours.map(inkOf).filter((other) => overlaps(area, other, 'top', 'bottom'));
  const width = roomAlong(area, ground, beside, ['left', 'right'], anchorOf(node, 'centerX', 'right', 'anchorX'));
  if (Number.isFinite(width) && width > area.bottom - area.top) props.maxWidth = width;
}

/** After the width: a wider text may come to stand above other things. */
function giveHeight(text: Placed, neighbours: readonly Placed[], ground: Area): void {
  const { node, area } = text;
  const props = node.props!;
  if (hasOwnHeight(node) || props.maxHeight !== undefined) return;
  const reach = hasOwnWidth(node) ? area : reachOf(area, Number(props.maxWidth ?? 0), node);
  const below = neighbours
    .filter((other) => isOnSameSheet(other, text))
    .map(inkOf)
    .filter((other) => overlaps(reach, other, 'left', 'right'));
  const height = roomAlong(area, ground, below, ['top', 'bottom'], anchorOf(node, 'centerY', 'bottom', 'anchorY'));
  if (!Number.isFinite(height)) return;
  props.maxHeight = height > 0 ? Math.max(height, Math.ceil(area.bottom - area.top)) : hangingHeight;
}

/** 0 for what grows to the right or down, 1 for what grows the other way, a half for both. */
function anchorOf(node: SceneDescription, center: string, end: string, anchor: string): number {
  if (numberOf(node, center) !== null) return 0.5;
  return numberOf(node, end) !== null ? 1 : (numberOf(node, anchor) ?? 0);
}

/** Where a text without a width may come to stand. */
function reachOf(area: Area, width: number, node: SceneDescription): Area {
  const anchor = anchorOf(node, 'centerX', 'right', 'anchorX');
  const at = area.left + (area.right - area.left) * anchor;
  return { ...area, left: at - width * anchor, right: at + width * (1 - anchor) };
}

function overlaps(one: Area, other: Area, start: 'left' | 'top', end: 'right' | 'bottom'): boolean {
  return Math.min(one[end], other[end]) - Math.max(one[start], other[start]) > gap;
}

function roomAlong(
  area: Area,
  ground: Area,
  others: readonly Area[],
  [start, end]: readonly ['left', 'right'] | readonly ['top', 'bottom'],
  anchor: number,
): number {
  const after = others.map((other) => other[start]).filter((place) => place >= area[end] - gap);
  const before = others.map((other) => other[end]).filter((place) => place <= area[start] + gap);
  const last = Math.min(ground[end], ...after.map((place) => place - gap));
  const first = Math.max(ground[start], ...before.map((place) => place + gap));
  const at = area[start] + (area[end] - area[start]) * anchor;
  if (anchor === 0) return Math.floor(last - at);
  if (anchor === 1) return Math.floor(at - first);
  return Math.floor(2 * Math.min(last - at, at - first));
}

/** Texts of one line seldom fill the width that they are given. */
function inkOf({ node, area }: Placed): Area {
  const letters = String(node.props?.text ?? '').length || usualLetters;
  const width = letters * (numberOf(node, 'fontSize') ?? 0);
  const free = area.right - area.left - width;
  if (!isText(node) || node.props?.wordWrap || free <= 0) return area;
  const { align } = node.props ?? {};
  const left = area.left + (align === 'right' ? free : align === 'center' ? free / 2 : 0);
  return { ...area, left, right: left + width };
}

/** Two boxes at the same place are shown one at a time. */
function areAlternatives(one: Placed, other: Placed, all: readonly Placed[]): boolean {
  const level = one.path.findIndex((node, index) => node !== other.path[index]);
  const boxes = [one, other].map(({ path }) => all.find(({ node }) => node === path[level]));
  if (!boxes.every((box) => box && isBare(box.node))) return false;
  const [{ area: first }, { area: second }] = boxes as [Placed, Placed];
  return overlaps(first, second, 'left', 'right') && overlaps(first, second, 'top', 'bottom');
}

/** What can be seen there, unless it is the text's own ground or shown at other times. */
function isInTheWay(other: Placed, text: Placed): boolean {
  const { node, path } = other;
  if (other === text || text.path.includes(node) || path.includes(text.node)) return false;
  if (!isNear(other, text)) return false;
  if (path.some((one) => one.props?.visible === false && !text.path.includes(one))) return false;
  if (contains(other.area, text.area)) return false;
  const { left, right, top, bottom } = other.area;
  if (right - left <= 1 || bottom - top <= 1) return false;
  if (node.type === 'Image' && Math.min(right - left, bottom - top) > largePicture) return false;
  return !isBare(node);
}

/** Boxes that only hold others take no room themselves; those without anything in them are places for code to fill. */
const isBare = (node: SceneDescription) =>
  /^(Box|HBox|VBox|Sprite|Component)$/.test(node.type) &&
  (node.child ?? []).some(({ type }) => !/ScrollBar/.test(type));

function contains(outer: Area, { left, top }: Area): boolean {
  return outer.left <= left && outer.right > left && outer.top <= top && outer.bottom > top;
}

/** The narrowest of the panels on which the text stands. */
function groundOf(text: Placed, scene: Area, all: readonly Placed[]): Area {
  const ground = { ...scene };
  if (text.path.some(scrollsDown)) ground.bottom = Number.POSITIVE_INFINITY;
  for (const other of all) {
    if (other === text) break;
    const { node, area } = other;
    if (!isNear(other, text)) continue;
    const isAround = text.path.includes(node);
    const isPanel = node.type === 'Image' && node.props?.sizeGrid !== undefined;
    if ((!isAround && !isPanel) || !contains(area, text.area)) continue;
    if (area.right - area.left <= 1 || area.bottom - area.top <= 1) continue;
    const edge = isPanel ? Math.min(frame, frameShare * (area.bottom - area.top)) : 0;
    ground.left = Math.max(ground.left, area.left);
    ground.right = Math.min(ground.right, area.right);
    if (!isOnSameSheet(other, text)) continue;
    ground.top = Math.max(ground.top, area.top + edge);
    ground.bottom = Math.min(ground.bottom, area.bottom - edge);
  }
  return ground;
}
