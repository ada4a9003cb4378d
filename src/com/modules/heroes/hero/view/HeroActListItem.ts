import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { HeroSkinDataCenter } from '../../heroSkin/HeroSkinDataCenter.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroCall, type HeroCardData, type HeroCardLook, type HeroItem } from '../HeroItem.ts';
import { HeroItemBig } from '../HeroItemBig.ts';

const turnMs = 2400;
const fadeMs = 1200;

/** The card of one of the player's heroes, which tells as soon as something can be done with it. */
export class HeroActListItem extends HeroItemBig {
  protected override initData(): void {
    super.initData();
    this.isShowGetBox = false;
    this.isShowUpdateRedPoint = true;
  }

  protected override initUI(): void {
    super.initUI();
    // Guides look for the cards under this name and their place in the list.
    this.name = 'HeroListItem';
  }

  /** Heroes in the temple grow with their main hero, but dress themselves. */
  override SetRedPoint(parent: HeroItem, isRed: boolean): void {
    const { hero } = this;
    const growsAlone = !hero || !HeroDataCenter.checkIsInTemple(hero);
    super.SetRedPoint(
      parent,
      isRed && (growsAlone || HeroSkinDataCenter.instance.skin_activite_heroId === hero.type_id),
    );
  }

  override setItemData(data: HeroCardData, look: HeroCardLook | null = null): void {
    super.setItemData(data, look);
    if (this.isShowRed && this.hero && HeroDataCenter.instance.IsCanStarUpdate(this.hero)) {
      this.callForStar(this.hero.star);
    }
  }

  /** Shows the star that the hero could have. */
  private callForStar(star: number): void {
    this.call(HeroCall.star);
    const isNextTier = star % HeroDataCenter.getShowMaxStar === 0;
    if (isNextTier) this.turnStars(star);
    else this.setStarLv(star + 1, 1);
  }

  /** The first star of the next tier would look like less: the row shows both in turn. */
  private turnStars(star: number): void {
    TweenUtil.onLight(this.starBox, fadeMs);
    let isNext = false;
    this.timer.loop(turnMs, this.starBox, () => {
      isNext = !isNext;
      this.setStarLv(isNext ? star + 1 : star);
    });
  }

  override Clean(): void {
    Tween.clearAll(this.starBox);
    this.timer.clearAll(this.starBox);
    this.starBox.alpha = 1;
    super.Clean();
  }
}
