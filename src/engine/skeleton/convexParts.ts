type Corner = [x: number, y: number];

/** Cuts a polygon whose sides don't cross into convex ones. They all go round in the same direction. */
export function convexParts(polygon: readonly number[]): number[][] {
  const corners: Corner[] = [];
  for (let i = 0; i < polygon.length; i += 2) corners.push([polygon[i], polygon[i + 1]]);
  if (areaOf(corners) < 0) corners.reverse();
  const isConvex = corners.every((_, index) => turnAt(corners, index) >= 0);
  return (isConvex ? [corners] : trianglesOf(corners)).map((part) => part.flat());
}

/** Twice the area of a triangle; negative when its corners go round the other way. */
function turn([ax, ay]: Corner, [bx, by]: Corner, [cx, cy]: Corner): number {
  return (bx - ax) * (cy - ay) - (by - ay) * (cx - ax);
}

function turnAt(corners: readonly Corner[], index: number): number {
  const count = corners.length;
  return turn(corners[(index + count - 1) % count], corners[index], corners[(index + 1) % count]);
}

function areaOf(corners: readonly Corner[]): number {
  const [first, ...others] = corners;
  return others.slice(1).reduce((sum, corner, index) => sum + turn(first, others[index], corner), 0);
}

/** Cuts off corners that stick out, one after the other. */
function trianglesOf(corners: Corner[]): Corner[][] {
  const left = [...corners];
  const triangles: Corner[][] = [];
  while (left.length > 3) {
    const ear = left.findIndex((_, index) => isEar(left, index));
    // Crossing sides leave no ear: any corner will do.
    const index = Math.max(0, ear);
    const count = left.length;
    triangles.push([left[(index + count - 1) % count], left[index], left[(index + 1) % count]]);
    left.splice(index, 1);
  }
  return [...triangles, left].filter(([a, b, c]) => turn(a, b, c) > 0);
}

function isEar(corners: readonly Corner[], index: number): boolean {
  const count = corners.length;
  const ear = [corners[(index + count - 1) % count], corners[index], corners[(index + 1) % count]] as const;
  if (turn(...ear) <= 0) return false;
  const [a, b, c] = ear;
  return !corners.some((corner) => {
    if (ear.includes(corner)) return false;
    return turn(a, b, corner) >= 0 && turn(b, c, corner) >= 0 && turn(c, a, corner) >= 0;
  });
}
