import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroCollectBelleItemUI } from '#res/heroCollect/HeroCollectBelleItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** A hero of a stage; veiled while the player hasn't got him. */
export class HeroCollectBelleItem extends HeroCollectBelleItemUI {
  private typeId!: number;

  protected override initUI(): void {
    this.card.isShowRed = this.card.isShowGetBox = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      const hero = HeroDataCenter.instance.getHeroByTypeId(this.typeId);
      if (hero) TipsUtil.OpenHeroInfoDialog(hero, this.typeId);
      else TipsUtil.OpenHeroSingleInfoDialog(this.typeId);
    });
  }

  UpdateItem({ data: typeId }: UIListItemData<number>): void {
    this.typeId = typeId;
    this.card.Clean();
    this.card.setItemData(HeroDataCenter.instance.getHeroByTypeId(typeId) ?? typeId, { state: false });
  }
}
