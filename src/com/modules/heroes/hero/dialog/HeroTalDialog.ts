import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { HeroStarTalDialogUI } from '#res/heroInfo/HeroStarTalDialogUI';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { talentsOf } from '../heroTalents.ts';
import { HeroStageTalentItem } from '../view/HeroStageTalentItem.ts';

/** All talents that the big stages of a hero open. */
export class HeroTalDialog extends HeroStarTalDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.HERO_TALENT_RES;
  }

  override onOpen(hero: p_hero): void {
    const bigStage = HeroDataCenter.getHeroBigStage(hero);
    for (const talent of talentsOf(hero.type_id)) {
      this.talentBox.addChild(new HeroStageTalentItem()).show(talent, talent.level === bigStage);
    }
    this.panel.refresh();
  }
}
