/*
 * Walks a screen's tree for clickable nodes that a tap at their middle would reach, and gives each
 * a kind by which callers can skip those like one already tried.
 */
import { EventType } from '#engine/core/EventType';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { nodeAt } from '#engine/input/hitTest';
import { Button } from '#engine/ui/Button';

export interface Control {
  readonly kind: string;
  readonly x: number;
  readonly y: number;
}

/** Cells of a list, and the parts of cells, are alike. */
const kindOf = (node: Sprite, root: Sprite): string => {
  const names: string[] = [];
  // Trailing digits go: item3 and item12 in the same list both end in "item".
  for (let one: Sprite | null = node; one && one !== root; one = one.parent)
    names.unshift((one.name || one.constructor.name).replace(/\d+$/, ''));
  return `${root.name} ${names.join('.')}`;
};

export function controlsOf(root: Sprite): Control[] {
  const found: Control[] = [];
  const visit = (node: Sprite) => {
    // Skips everything below the node, too.
    if (!node.visible || !node.mouseEnabled) return;
    if (node !== root && (node instanceof Button || node.hasListener(EventType.CLICK))) {
      const { x, y } = middleOf(node);
      const isOnScreen = x >= 0 && y >= 0 && x < engine.stage.width && y < engine.stage.height;
      // A node whose middle lies under something else is left out.
      if (isOnScreen && node.contains(nodeAt(engine.stage, x, y))) found.push({ kind: kindOf(node, root), x, y });
    }
    for (const child of node.children) visit(child);
  };
  visit(root);
  return found;
}
