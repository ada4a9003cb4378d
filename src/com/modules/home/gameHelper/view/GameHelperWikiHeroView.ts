/*
 * Lists the heroes of one nation, those with the most stars first, and opens a hero's details on a
 * tap. The buttons carry their nation's number as their name, which both the click handlers and
 * the marking of the chosen button read. `showNation` is the one way to switch: it keeps the
 * buttons, the list and `_curNation` in step.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import type { Button } from '#engine/ui/Button';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { GameHelperWikiHeroViewUI } from '#res/gameHelper/GameHelperWikiHeroViewUI';
import { UIList } from '#ui/lists/UIList';
import type { ItemOf } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

const everyNation = 0;

/** The heroes of a nation; a tap on one tells about it. */
export class GameHelperWikiHeroView extends GameHelperWikiHeroViewUI {
  private _curNation!: number;
  private _heroHeadList!: UIList<HeroHeadItem>;

  protected override initData(): void {
    // No nation has been shown yet; otherwise the first `showNation` in `initUI` might pass for a
    // repeat and leave the list empty.
    this._curNation = -1;
  }

  protected override initUI(): void {
    this._heroHeadList = UIList.SetUIList(this, this.listBox, HeroHeadItem, this.onHero, false);
    this._heroHeadList.SetSpace(60, 60);
    this._heroHeadList.isBoxCenter = true;
    this._heroHeadList.parameter = { isShowName: true };
    this.showNation(DataCenter.NATION_WEI);
  }

  protected override addClick(): void {
    for (const button of this.nationButtons) {
      this.addOnClick(this, button, () => this.showNation(Number(button.name)));
    }
  }

  private get nationButtons(): Button[] {
    return [this.btnNation1, this.btnNation2, this.btnNation3, this.btnNation4];
  }

  private showNation(nation: number): void {
    if (nation === this._curNation) return;
    this._curNation = nation;
    for (const button of this.nationButtons) button.selected = Number(button.name) === nation;
    // `filter` makes a new array, so sorting it leaves the shared order of `baseCfgHeroArr` alone.
    this._heroHeadList.array = HeroDataCenter.baseCfgHeroArr
      .filter((hero) => nation === everyNation || hero.nation === nation)
      .sort((a, b) => b.init_star - a.init_star);
    this._heroHeadList.ScrollTo(0);
  }

  private onHero({ data }: ItemOf<HeroHeadItem>): void {
    TipsUtil.OpenHeroSingleInfoDialog((data as ConfigManager.cfg_hero_base).type_id);
  }
}
