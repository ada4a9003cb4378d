import { HeroItem } from '#widgets/HeroItem';

/** The card of a hero on a player's page: nothing on it asks to be done. */
export class RoleInfoHeroItem extends HeroItem {
  protected override initData(): void {
    super.initData();
    this.isShowGetBox = this.isShowRed = false;
  }
}
