import type { p_hero } from '#core/net/sharedRecords';
import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/BaseDialog';
import type { BaseView } from '#ui/BaseView';
import type { UIListItemData } from '#ui/UIListItemData';
import { UIPageView } from '#ui/UIPageView';
import { HeroInheritHeroItem } from './HeroInheritHeroItem.ts';

/** So many heroes are in view at once. */
const seen = 5;
const overlap = -100;

/**
 * Heroes in a row; the one in the middle is chosen. A round carousel has no ends where there are more than can be seen:
 * it holds the heroes three times over and stays in the middle ones.
 */
export class HeroCarousel {
  private readonly row: UIPageView<HeroInheritHeroItem>;
  private readonly onChoose: (hero: p_hero | null) => void;
  private readonly isRound: boolean;
  private readonly arrows: readonly [left: Button, right: Button];
  private heroes: readonly p_hero[] = [];
  private isFilling = false;

  constructor(
    screen: BaseDialog | BaseView,
    box: Box,
    left: Button,
    right: Button,
    onChoose: (hero: p_hero | null) => void,
    isRound = false,
  ) {
    this.onChoose = onChoose;
    this.isRound = isRound;
    this.arrows = [left, right];
    this.row = UIPageView.setUIPageView(this, box, HeroInheritHeroItem, this.onSelect);
    this.row.spaceX = overlap;
    screen.addOnClick(this, left, () => this.row.turn(-1));
    screen.addOnClick(this, right, () => this.row.turn(1));
  }

  /** Tells at once which hero is chosen then: the given one if it is there, or null without any. */
  show(heroes: readonly p_hero[], chosenId = 0): void {
    this.heroes = heroes;
    const isRepeated = this.isRound && heroes.length > seen;
    // The row would choose one by itself before it has come to its place.
    this.isFilling = true;
    this.row.array = isRepeated ? [...heroes, ...heroes, ...heroes] : heroes;
    this.isFilling = false;
    this.showArrows(0);
    if (heroes.length === 0) this.onChoose(null);
    else this.row.scrollToIndex(this.placeOf(chosenId) + (isRepeated ? heroes.length : 0), false, true);
  }

  private placeOf(heroId: number): number {
    const place = this.heroes.findIndex(({ hero_id }) => hero_id === heroId);
    if (place >= 0) return place;
    if (this.heroes.length <= seen) return Math.floor((this.heroes.length + 1) / 2) - 1;
    return this.isRound ? 0 : this.heroes.length - 1;
  }

  private onSelect({ index }: UIListItemData): void {
    if (this.isFilling) return;
    const { length } = this.heroes;
    const isRepeated = this.row.length > length;
    this.showArrows(index);
    const isInMiddle = index >= length && index < 2 * length;
    // The same hero stands there: nobody sees the leap.
    if (isRepeated && !isInMiddle) this.row.scrollToIndex(length + (index % length), false, true);
    else this.onChoose(this.heroes[index % length] ?? null);
  }

  /** Only where there is somebody on that side. */
  private showArrows(index: number): void {
    const [left, right] = this.arrows;
    left.visible = index > 0;
    right.visible = index < this.row.length - 1;
  }
}
