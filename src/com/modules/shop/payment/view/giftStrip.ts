import type { Box } from '#engine/ui/Box';
import { UIList } from '#ui/lists/UIList';
import { GoodsLittleItem } from './GoodsLittleItem.ts';

/** A strip of small items in a box of the scene. */
export function giftStrip(screen: unknown, box: Box): UIList<GoodsLittleItem> {
  const strip = UIList.SetUIList(screen, box, GoodsLittleItem);
  strip.SetSpace(8);
  return strip;
}
