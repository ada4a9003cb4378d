/*
 * Shows one hero of a stage as a card, and a tap opens the hero whose type id the item was given
 * last.
 */
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { showHero } from '#modules/heroes/hero/showHero';
import { HeroCollectBelleItemUI } from '#res/heroCollect/HeroCollectBelleItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A hero of a stage; veiled while the player hasn't got him. */
export class HeroCollectBelleItem extends HeroCollectBelleItemUI {
  private typeId!: number;

  protected override initUI(): void {
    this.card.isShowRed = this.card.isShowGetBox = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => showHero(this.typeId));
  }

  UpdateItem({ data: typeId }: UIListItemData<number>): void {
    this.typeId = typeId;
    this.card.Clean();
    // A hero the player owns is handed over whole; for others the bare type id takes his place.
    this.card.setItemData(HeroDataCenter.instance.getHeroByTypeId(typeId) ?? typeId, { state: false });
  }
}
