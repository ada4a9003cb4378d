/*
 * Fills one box with the features of a hero type, followed by an entry for each recommended
 * line-up that contains it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { LineUpHeroInfoDialogUI } from '#res/lineUp/LineUpHeroInfoDialogUI';
import { typesIn } from '../recommendation.ts';
import { LineUpHeroFeature } from '../view/LineUpHeroFeature.ts';
import { LineUpInfoDescIns } from '../view/LineUpInfoDescIns.ts';

/** Tells what a hero is good at, and which recommended line-ups have him. */
export class LineUpHeroInfoDialog extends LineUpHeroInfoDialogUI {
  override onOpen(typeId: number): void {
    const type = ConfigManager.cfg_hero_baseCache.get(typeId);
    // An unknown type leaves the box without entries.
    if (!type) return;
    this.box.addChild(new LineUpHeroFeature(type));
    // The cache holds an array of line-ups under each key, so they are flattened into one list.
    const lines = [...ConfigManager.cfg_tui_jian_lineupCache.values()].flat();
    for (const line of lines) if (typesIn(line).includes(typeId)) this.box.addChild(new LineUpInfoDescIns(line));
    this.fitEntries(this.panel.height - this.box.height);
  }
}
