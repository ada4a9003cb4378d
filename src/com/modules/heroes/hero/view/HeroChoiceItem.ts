import { HeroActListItem } from './HeroActListItem.ts';

/** The card of a hero who is chosen for something: it shows him as he is, and calls for nothing else. */
export class HeroChoiceItem extends HeroActListItem {
  protected override initData(): void {
    super.initData();
    this.isShowRed = false;
  }
}
