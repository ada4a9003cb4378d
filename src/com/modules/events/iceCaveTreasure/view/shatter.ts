import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';

/** Where the shards fly, and how they turn. */
const shards = [
  { x: 350, rotation: 400 },
  { x: 200, rotation: 350 },
  { x: -150, rotation: 250 },
  { x: -250, rotation: -300 },
  { x: -50, rotation: -450 },
];
const fallMs = 1200;
const depth = 800;
const size = 40;

/** Pieces of a broken block fall out of the wall. */
export function shatter(block: Sprite): void {
  const { parent } = block;
  if (!parent) return;
  for (const { x, rotation } of shards) {
    const shard = parent.addChild(new Image('icecavetreasure/ice_fragile.png'));
    shard.size(size, size).pos(block.x + block.width / 2, block.y + block.height / 2);
    shard.anchorX = shard.anchorY = 0.5;
    shard.mouseEnabled = false;
    Tween.to(shard, { x: shard.x + x, y: shard.y + depth, rotation, alpha: 0.01 }, fallMs, {
      onComplete: () => shard.destroy(),
    });
  }
}
