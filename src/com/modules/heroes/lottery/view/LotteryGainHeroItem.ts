import { HeroItem } from '../../hero/HeroItem.ts';

/** The card of a hero that somebody draws: as the hero comes, whether or not the player has him already. */
export class LotteryGainHeroItem extends HeroItem {
  protected override initData(): void {
    super.initData();
    this.isShowGetBox = this.isShowRed = false;
    this.mouseEnabled = false;
  }
}
