import { UrlConfig } from '#core/UrlConfig';
import { starsLit, starTier } from '#core/util/starTiers';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { StarListBigItem } from './StarListBigItem.ts';

/** A large star of a hero, in the picture of its tier. */
export class HeroStarBigItem extends StarListBigItem {
  override UpdateItem({ data, parameter }: UIListItemData<unknown, { level?: number } | null>): void {
    const tier = starTier(parameter?.level ?? 1);
    this.soure.skin = `${UrlConfig.COMMON_PATH}bag_star${tier}.png`;
    this.soure.gray = data === null;
  }

  /** Shows the stars of a hero in a list of them. */
  static setUiStarList(list: UIList<HeroStarBigItem>, level = 0): void {
    list.parameter = { level };
    list.array = Array.from({ length: starsLit(level) }, (_, index) => index);
    list.visible = true;
  }
}
