/*
 * Puts small ice images into the block's parent and hands them to `fallApart`, which moves them.
 */
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { fallApart, pieceCount } from '#ui/controls/fallApart';

const size = 40;

/** Lets pieces of a broken block fall out of the wall. */
export function shatter(block: Sprite): void {
  const { parent } = block;
  if (!parent) return;
  const middle = { x: block.x + block.width / 2, y: block.y + block.height / 2 };
  const shards = Array.from({ length: pieceCount }, () => {
    // As children of the wall they share the block's coordinates and aren't bound to the block
    // itself.
    const shard = parent.addChild(new Image('icecavetreasure/ice_fragile.png'));
    shard.size(size, size).pos(middle.x, middle.y);
    shard.anchorX = shard.anchorY = 0.5;
    // Otherwise the shards could catch taps meant for the blocks under them.
    shard.mouseEnabled = false;
    return shard;
  });
  fallApart(shards, middle);
}
