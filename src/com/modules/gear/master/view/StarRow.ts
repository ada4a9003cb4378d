import type { Box } from '#engine/ui/Box';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { UIList } from '#ui/lists/UIList';

/** How many stars weapons usually have at most. */
const usualStars = 10;
const starSize = 20;

/** How many stars a row shows at most: nobody could tell more of them apart. */
const mostStars = 40;

/** A row of lit stars. */
export const lit = (count: number) => Array.from({ length: Math.min(count, mostStars) }, () => true);

/** Stars that lie over one another: the more there are, the closer they stand. */
export class StarRow {
  private readonly box: Box;
  private readonly overlap: number;
  private readonly list: UIList<StarListItem>;

  constructor(screen: unknown, box: Box, overlap = 7) {
    this.box = box;
    this.overlap = overlap;
    this.list = UIList.SetUIList(screen, box, StarListItem);
    this.list.isBoxCenter = true;
    box.mouseEnabled = false;
  }

  show(stars: readonly boolean[]): void {
    const step = Math.floor((this.box.width - starSize) / Math.max(1, stars.length - 1));
    this.list.SetRepeat(Math.max(usualStars, stars.length), 1);
    this.list.SetSpace(Math.min(-this.overlap, step - starSize));
    this.list.array = stars;
  }
}
