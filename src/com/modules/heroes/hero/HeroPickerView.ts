import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroPickerUI } from '#res/hero/HeroPickerUI';
import { isOfNation } from './HeroRoster.ts';
import { nationTabs } from './nationTabs.ts';
import { HeroCarousel } from './view/HeroCarousel.ts';

/** Lets the player turn through heroes, of all nations or of one. */
export class HeroPickerView extends HeroPickerUI {
  /** Gets the hero in the middle; null when there is none. */
  onChoose!: (hero: p_hero | null) => void;
  private nation!: number;
  private heroes!: readonly p_hero[];
  private carousel!: HeroCarousel;
  private chosenId!: number;

  protected override initData(): void {
    this.nation = this.chosenId = 0;
    this.heroes = [];
    this.onChoose = () => {};
  }

  protected override initUI(): void {
    const choose = (hero: p_hero | null) => {
      this.chosenId = hero?.hero_id ?? 0;
      this.onChoose(hero);
    };
    this.carousel = new HeroCarousel(this, this.boxHerosSrc, this.btnSrcLeft, this.btnSrcRight, choose);
    nationTabs(this, this.nationBox, (nation) => this.showNation(nation));
  }

  /** The hero in the middle stays there while he is among them, unless another one is given. */
  show(heroes: readonly p_hero[], chosenId = this.chosenId): void {
    this.chosenId = chosenId;
    this.heroes = heroes;
    this.showNation(this.nation);
  }

  private showNation(nation: number): void {
    this.nation = nation;
    const isShown = ({ type_id }: p_hero) => isOfNation(ConfigManager.cfg_hero_baseCache.get(type_id), nation);
    this.carousel.show(this.heroes.filter(isShown), this.chosenId);
  }
}
