import { Point } from '../geom/Point.ts';
import type { Sprite } from './Sprite.ts';

/** The middle of a node, on the stage. */
export const middleOf = (node: Sprite): Point => node.localToGlobal(new Point(node.width / 2, node.height / 2));
