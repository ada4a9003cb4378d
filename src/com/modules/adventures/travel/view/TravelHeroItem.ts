/*
 * Draws a hero's card for the travel dialog and marks him as away or as chosen. Who is away comes
 * from the travel data centre, who is chosen from the list's parameter.
 */
import type { p_hero } from '#core/net/sharedRecords';
import { type HeroCardData, HeroItem } from '#modules/heroes/hero/HeroItem';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TravelDataCenter } from '../TravelDataCenter.ts';

/**
 * Handed to the list as its parameter, so a card can ask about the choice without holding it;
 * without one, no hero counts as chosen.
 */
export interface TravelHeroLook {
  isChosen(hero: p_hero): boolean;
}

const marks = { chosen: 'common/img_14.png', away: 'travel/img_doing.png' };
const plain = { select: false, state: false };

/** A hero who may be sent on a mission, or a free place among those who go. */
export class TravelHeroItem extends HeroItem {
  protected override initData(): void {
    super.initData();
    this.isShowRed = this.isShowGetBox = false;
  }

  override UpdateItem({ data, parameter }: UIListItemData<HeroCardData>): void {
    this.Clean();
    this.setItemData(data, plain);
    const { hero } = this;
    // A free place has no hero and needs no mark.
    if (!hero) return;
    const isAway = TravelDataCenter.instance.isTravelHero(hero.hero_id);
    // Being away goes before being chosen: a hero who is both gets the picture for away.
    const isMarked = isAway || ((parameter as TravelHeroLook | null)?.isChosen(hero) ?? false);
    this.maskImg.visible = this.stateImg.visible = isMarked;
    if (isMarked) this.stateImg.skin = isAway ? marks.away : marks.chosen;
  }
}
