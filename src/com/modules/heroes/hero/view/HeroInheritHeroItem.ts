import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HeroInheritHeroItemUI } from '#res/hero/HeroInheritHeroItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import type { HeroCardData } from '../HeroItem.ts';
import { HeroItemBig } from '../HeroItemBig.ts';

/** A hero of a carousel: the further from the middle, the darker. */
export class HeroInheritHeroItem extends HeroInheritHeroItemUI {
  private card!: HeroItemBig;

  protected override initUI(): void {
    this.card = this.cardBox.addChild(new HeroItemBig());
    this.scaleChanged();
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.openHero);
  }

  UpdateItem({ data }: UIListItemData<HeroCardData>): void {
    this.card.setDataSource(data, 0, { select: false, state: true });
  }

  protected override scaleChanged(): void {
    super.scaleChanged();
    if (this.maskImg) this.maskImg.alpha = Math.min(1, 4 * (1 - this.scaleX));
  }

  /** Opens the page where the hero's star can be raised, or else the preview of his type. */
  private openHero(): void {
    const { hero, cfg } = this.card;
    if (hero && HeroDataCenter.instance.isCanStarOrColorUpdate(hero)) {
      TipsUtil.OpenHeroInfoDialog(hero, 0, HeroDataCenter.TAB_STAR);
    } else if (cfg) {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_INFO_MAXLV_DIALOG, { hero: null, type_id: cfg.type_id });
    }
  }
}
