import { StarItemUI } from '#res/base/StarItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** One stage of a weapon, lit when it is reached. It isn't a star, as weapons have stars, too. */
export class StageDotItem extends StarItemUI {
  UpdateItem({ data: isReached }: UIListItemData<boolean>): void {
    this.soure.skin = `master/stage_${isReached ? 'reached' : 'ahead'}.png`;
  }
}
