import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { followPointer } from './followPointer.ts';

/** Maps that a finger holds. */
const held = new WeakSet<Sprite>();

/**
 * Lets the finger of a press drag a map, whatever others do there meanwhile. `move` hears how far it has come since the
 * last time, and on its whole way.
 */
export function dragMap(map: Sprite, press: StageEvent, move: (x: number, y: number, way: number) => void): void {
  if (held.has(map)) return;
  held.add(map);
  let { stageX: lastX, stageY: lastY } = press;
  let way = 0;
  const follow = ({ stageX, stageY }: StageEvent) => {
    const [x, y] = [stageX - lastX, stageY - lastY];
    [lastX, lastY] = [stageX, stageY];
    way += Math.hypot(x, y);
    move(x, y, way);
  };
  const letGo = () => void held.delete(map);
  followPointer(map, press, follow, letGo, letGo);
}
