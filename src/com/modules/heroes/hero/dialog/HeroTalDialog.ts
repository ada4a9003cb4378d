/*
 * Adds one entry for each talent within reach of the hero's career, then refreshes the panel and
 * fits the entries to the height left over.
 */
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { HeroStarTalDialogUI } from '#res/heroInfo/HeroStarTalDialogUI';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { talentsOf } from '../heroTalents.ts';
import { HeroStageTalentItem } from '../view/HeroStageTalentItem.ts';

/** The talents that a hero's big stages open, up to the last one of his career. */
export class HeroTalDialog extends HeroStarTalDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.HERO_TALENT_RES;
  }

  override onOpen(hero: p_hero): void {
    const bigStage = HeroDataCenter.getHeroBigStage(hero);
    const lastBigStage = HeroDataCenter.lastBigStageOf(HeroDataCenter.careerOf(hero));
    const reachable = talentsOf(hero.type_id).filter(({ level }) => level <= lastBigStage);
    for (const talent of reachable) {
      // The flag is true only where the level equals the present big stage; talents below and
      // above it both get false.
      this.talentBox.addChild(new HeroStageTalentItem()).show(talent, talent.level === bigStage);
    }
    this.panel.refresh();
    // Positive when the panel is taller than the talents: 600 against 450 passes 150.
    this.fitEntries(this.panel.height - this.talentBox.height);
  }
}
