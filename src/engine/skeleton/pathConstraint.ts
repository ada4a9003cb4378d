import { angleOf, degrees, keepPlace, setDirection, shorter, sizeOf, worldSize } from './bones.ts';
import { PathLine } from './PathLine.ts';
import type { Pose } from './Pose.ts';
import type { PathData } from './SkeletonData.ts';

const line = new PathLine();

/** Lays bones one after the other along the path that a slot shows. */
export function followPath(pose: Pose, constraint: PathData): void {
  const { values, world, skeleton } = pose;
  const { at, bones, target, rotateMode, rotation } = constraint;
  const shape = skeleton.data.attachments[pose.attachments[target]];
  if (shape?.kind !== 'path') return;
  line.lay(pose, target, shape);
  // The constraint's own numbers.
  const start = values[at];
  const spacing = values[at + 1];
  const turnShare = values[at + 2];
  const placeShare = values[at + 3];

  let distance = start * (constraint.positionMode === 'percent' ? line.length : 1);
  line.walk(distance);
  let { x, y } = line;
  for (const bone of bones) {
    const own = bone * worldSize;
    const length = skeleton.data.bones[bone].length;
    const alongPath = line.angle;
    const space = spaceFor(constraint, spacing, length, sizeOf(world, own));
    distance += space;
    line.walk(distance);
    const dx = line.x - x;
    const dy = line.y - y;

    world[own + 4] += (x - world[own + 4]) * placeShare;
    world[own + 5] += (y - world[own + 5]) * placeShare;
    const goal = rotateMode === 'tangent' || space === 0 ? alongPath : Math.atan2(dy, dx) * degrees;
    const turn = shorter(goal + rotation - angleOf(world, own)) * turnShare;
    const reach = length * sizeOf(world, own);
    const fit = rotateMode === 'chainScale' && reach > 0 ? Math.hypot(dx, dy) / reach : 1;
    setDirection(world, own, angleOf(world, own) + turn, sizeOf(world, own) * (1 + (fit - 1) * turnShare));
    setDirection(world, own + 1, angleOf(world, own + 1) + turn, sizeOf(world, own + 1));
    keepPlace(pose, bone);

    x = line.x;
    y = line.y;
    if (rotateMode === 'chain' && rotation === 0) {
      // A chain hangs together: the next bone begins where this one ends, not at its own place on the path.
      x += (world[own] * length - dx) * turnShare;
      y += (world[own + 2] * length - dy) * turnShare;
    }
  }
}

/** How far the next bone's place on the path is. */
function spaceFor({ spacingMode }: PathData, spacing: number, length: number, scale: number): number {
  if (spacingMode === 'percent') return spacing * line.length;
  return spacingMode === 'length' ? (length + spacing) * scale : spacing;
}
