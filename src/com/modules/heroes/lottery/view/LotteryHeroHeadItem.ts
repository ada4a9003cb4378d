/*
 * Shows the hero whose number is passed to `UpdateItem` and opens his details on a tap. The tap
 * reads the number stored last, so a reused item follows its latest data.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { LotteryHeroHeadItemUI } from '#res/lottery/LotteryHeroHeadItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroHeadItem } from '../../hero/HeroHeadItem.ts';
import { showHero } from '../../hero/showHero.ts';

/** The head of a hero, with a mark when the player has him. A tap tells more about him. */
export class LotteryHeroHeadItem extends LotteryHeroHeadItemUI {
  private head!: HeroHeadItem;
  private heroType!: number;

  protected override initUI(): void {
    this.heroType = 0;
    this.head = this.heroBox.addChild(new HeroHeadItem());
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => showHero(this.heroType));
  }

  UpdateItem({ data }: UIListItemData<number>): void {
    this.heroType = data;
    this.head.setInfoByCfg(ConfigManager.cfg_hero_baseCache.get(data));
    // Ownership is looked up only here, so a hero gained later gets his mark at the next
    // `UpdateItem`.
    this.imgSelected.visible = HeroDataCenter.instance.getHeroByTypeId(data) !== null;
  }
}
