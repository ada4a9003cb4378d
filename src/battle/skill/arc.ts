import type { Sprite } from '#engine/display/Sprite';
import type { Course } from '../course.ts';

/** Moves a node over a high point to its goal, in the time that the straight way would take. */
export function* arc(node: Sprite, goal: { x: number; y: number }, height: number, speed: number): Course {
  const start = { x: node.x, y: node.y };
  const top = { x: (start.x + goal.x) / 2, y: Math.min(start.y, goal.y) - height };
  const seconds = Math.hypot(goal.x - start.x, goal.y - start.y) / speed;
  for (let passed = yield; passed < seconds; passed += yield) {
    const t = passed / seconds;
    const at = (axis: 'x' | 'y') => (1 - t) ** 2 * start[axis] + 2 * t * (1 - t) * top[axis] + t ** 2 * goal[axis];
    node.pos(at('x'), at('y'));
  }
  node.pos(goal.x, goal.y);
}
