import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import type { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';

const skin = 'common/plain_sheet.png';
/**
 * The upper and lower edges are soft. The picture's sides have traces of neighbours in the atlas, so the sides are not
 * stretched.
 */
const edges = '12,12,64,12';

/** Where the rows leave less, trunks and roofs would look out from under them: then there are no hills. */
const lowestView = 170;

/**
 * Sheets of paper have hills painted at their foot, which would look like stains between the rows of a list. This
 * covers them with plain paper as far as the rows reach, unless the sheet can be seen between these.
 */
export function hideHillsBehind(list: Box, height: number, isCovering: boolean): void {
  const old = list.getChildByName(skin) as Image | null;
  const hills = hillsBelow(list);
  const isLow = hills !== null && height > 0 && heightBelow(hills, list) - height < lowestView;
  if (hills) hills.alpha = isLow && list.isUnhidden ? 0 : 1;
  if (!hills || height <= 0 || !isCovering) {
    old?.destroy();
    return;
  }
  const sheet = old ?? list.addChildAt(new Image(skin), 0);
  Object.assign(sheet, { name: skin, sizeGrid: edges, mouseEnabled: false });
  const { x: start } = list.globalToLocal(hills.localToGlobal(new Point()));
  const beside = neighboursBelow(list, height);
  const left = Math.max(start, ...beside.map(({ x, width }) => x + width - list.x).filter((end) => end <= 0));
  const right = Math.min(start + hills.width, ...beside.map(({ x }) => x - list.x).filter((x) => x >= list.width));
  sheet.x = left;
  sheet.size(right - left, height);
}

/** Pages share their sheet: what a list has hidden isn't missing on the next page. */
export function showHillsBelow(page: Sprite): void {
  const hills = hillsBelow(page);
  if (hills) hills.alpha = 1;
}

/** From the upper edge of the list to the foot of the hills. */
const heightBelow = (hills: Sprite, list: Box) => list.globalToLocal(hills.localToGlobal(new Point(0, hills.height))).y;

/** The nodes below the list in drawing order that stand beside its rows: the plain paper must not cover them. */
function neighboursBelow(list: Box, height: number): Sprite[] {
  const { parent, y } = list;
  const lower = parent?.children.slice(0, parent.getChildIndex(list)) ?? [];
  return lower.filter((one) => one.y < y + height && one.y + one.height > y);
}

/** Rows that are sheets of their own, not only what lies on one. */
export function hasGround({ children: [lowest], width }: Sprite): boolean {
  if (!lowest || lowest.width < width) return false;
  return lowest instanceof Image || hasGround(lowest);
}

export function hillsBelow(lying: Sprite): Sprite | null {
  const ground = groundBelow(lying);
  return ground?.name === 'hills' ? ground : (ground?.getChildByName('hills') ?? null);
}

/** The picture at the top of a page dissolves into the ground of that, and is none itself. */
export const isHead = (one: Sprite): one is Image => one instanceof Image && /\/head\.png$/.test(one.skin);

/** The picture on which something lies. */
export function groundBelow(lying: Sprite): Image | null {
  const { parent } = lying;
  if (!parent) return null;
  if (parent instanceof Image) return parent;
  const lower = parent.children.slice(0, parent.getChildIndex(lying));
  const ground = lower.findLast((one): one is Image => one instanceof Image && !isHead(one) && isUnder(one, lying));
  return ground ?? groundBelow(parent);
}

function isUnder(ground: Sprite, { x, y, width, height }: Sprite): boolean {
  // The ground of a page is as large as the screen, but may still be loading.
  if (ground.name === 'bgimg') return true;
  const middle = y + height / 2;
  const isAsWide = ground.x <= x && ground.x + ground.width >= x + width;
  return isAsWide && ground.y <= middle && ground.y + ground.height >= middle;
}
