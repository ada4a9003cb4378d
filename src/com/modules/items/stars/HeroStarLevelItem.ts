import { numbersFrom } from '#core/config/cells';
import { UrlConfig } from '#core/UrlConfig';
import { PoolUtil } from '#core/util/PoolUtil';
import { starsLit, starTier } from '#core/util/starTiers';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { HeroInfoStarItem2UI } from '#res/heroInfo/HeroInfoStarItem2UI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** The hero whose stars a row shows; the star numbered `effect` glows. */
interface HeroStars {
  level?: number;
  effect?: number;
}

/** One star of a hero, in the picture of its tier. */
export class HeroStarLevelItem extends HeroInfoStarItem2UI {
  UpdateItem({ index, data, parameter }: UIListItemData<unknown, HeroStars | null>): void {
    const { level = 1, effect = 0 } = parameter ?? {};
    this.soure.skin = `${UrlConfig.COMMON_PATH}bag_star${starTier(level)}.png`;
    this.soure.gray = !data;
    Tween.clearAll(this.soure);
    this.soure.alpha = 1;
    if (effect > 0 && index === effect - 1) TweenUtil.onLight(this.soure);
  }

  setGray(gray: boolean): void {
    this.soure.gray = gray;
  }
}

/** What a row lists that shows only the lit stars. */
export const litStars = (star: number) => numbersFrom(1, starsLit(star));

PoolUtil.setPreloadObjNum('HeroStarLevelItem', HeroStarLevelItem, 30);
