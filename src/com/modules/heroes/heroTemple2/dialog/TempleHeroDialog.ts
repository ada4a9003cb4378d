import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroTemple2LoadSelectDialogUI } from '#res/heroTemple2/HeroTemple2LoadSelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { isOfNation } from '../../hero/HeroRoster.ts';
import { nationTabs } from '../../hero/nationTabs.ts';
import { HeroTemple2LoadSelectItem } from '../view/HeroTemple2LoadSelectItem.ts';

/** Base of the dialogs that choose a hero for a place of the temple. Subclasses know which heroes may go there. */
export abstract class TempleHeroDialog extends HeroTemple2LoadSelectDialogUI {
  private heroes!: UIList<HeroTemple2LoadSelectItem>;
  private chosen: p_hero | null = null;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.listBox, HeroTemple2LoadSelectItem, this.choose, false);
    this.heroes.SetSpace(20, 12);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      if (this.chosen) this.load(this.chosen.hero_id);
      else TipsUtil.showTips('请选择要装载的武将');
    });
  }

  /** The index of the hero that is chosen at first. */
  protected firstChoice(_shown: readonly p_hero[]): number {
    return 0;
  }

  /** Whether the hero has this place already: then the button is grey. */
  protected isThere(_hero: p_hero): boolean {
    return false;
  }

  protected abstract load(heroId: number): void;

  protected offer(heroes: readonly p_hero[]): void {
    nationTabs(this, this.nationBox, (nation) => {
      const shown = heroes.filter(({ type_id }) => isOfNation(ConfigManager.cfg_hero_baseCache.get(type_id), nation));
      this.chosen = null;
      this.emptyTxt.visible = shown.length === 0;
      this.heroes.array = shown;
      const choice = this.firstChoice(shown);
      this.heroes.selectedIndex = choice;
      this.heroes.ScrollTo(0);
      this.heroes.bringIntoView(choice);
      this.btn.gray = !this.chosen || this.isThere(this.chosen);
    });
  }

  private choose({ data }: UIListItemData<p_hero | null>): void {
    this.chosen = data;
    this.btn.gray = !data || this.isThere(data);
  }
}
