import { HeroItem } from './HeroItem.ts';

/** The card of a hero in its full size: three fill a screen. */
export class HeroItemBig extends HeroItem {
  protected override initUI(): void {
    super.initUI();
    this.setSmallItemMode(false);
  }
}
