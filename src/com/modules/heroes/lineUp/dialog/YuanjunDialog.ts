/*
 * Shows the main line-up in a formation and, below its own list component, one entry for each
 * configured level limit of the reinforcements. Both are filled anew on each refresh from the
 * current heroes and the config.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { YuanjunPanelUI } from '#res/lineUp/YuanjunPanelUI';
import { UIList } from '#ui/lists/UIList';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { type Formation, formationOn } from '../view/Formation.ts';
import { YuanjunListItem } from '../view/YuanjunListItem.ts';

const { LINE_UP_FIGHT, LINE_UP_YUAN_JUN } = HeroDataCenter;

/** Reinforcements: heroes who stand by while those of the main line-up fight. */
export class YuanjunDialog extends YuanjunPanelUI {
  private formation!: Formation;
  private places!: UIList<YuanjunListItem>;

  protected override initData(): void {
    this.isTopDialog = true;
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.formation = formationOn(this);
    this.places = UIList.SetUIList(this, this.listBox, YuanjunListItem);
    this.places.SetSpace(12, 14);
    this.places.isBoxSpread = true;
  }

  protected override Refresh(): void {
    const heroes = HeroDataCenter.instance;
    // Mapping keeps the order of the ids, so each hero stays at the index of his place.
    this.formation.show(heroes.getLineUpListByType(LINE_UP_FIGHT).map((heroId) => heroes.getHero(heroId)));
    const levels = ConfigManager.cfg_hero_limit_numCache.get(LINE_UP_YUAN_JUN) ?? [];
    // Compared as numbers: limits of 100, 80 and 90 become 80, 90 and 100, where a plain sort
    // would put 100 first.
    this.places.array = levels.map(({ level_limit }) => level_limit).sort((a, b) => a - b);
  }
}
