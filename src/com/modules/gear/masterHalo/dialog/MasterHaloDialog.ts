/*
 * Adds up what the masters of equipment give to a whole line-up, and shows its heroes under one
 * tab for each kind of master. Opening keeps the ids, fills the totals and then the tabs; a chosen
 * tab comes back through showKind, which gives the hero list its kind and those ids. The ids are
 * therefore stored before the tabs get their data.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterHaloDialogUI } from '#res/masterHalo/MasterHaloDialogUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ForgeDataCenter } from '../../forge/ForgeDataCenter.ts';
import { MasterHaloAttr } from '../view/MasterHaloAttr.ts';
import { MasterHaloHeroItem } from '../view/MasterHaloHeroItem.ts';

/** What the heroes of a line-up gain as masters of their equipment. */
export class MasterHaloDialog extends MasterHaloDialogUI {
  private heroIds!: readonly number[];
  private heroes!: UIList<MasterHaloHeroItem>;
  private totals!: UIList<MasterHaloAttr>;
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.boxHeros, MasterHaloHeroItem);
    this.heroes.SetSpace(0, 8);
    this.totals = UIList.SetUIList(this, this.boxAttrs, MasterHaloAttr);
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, null, this.showKind);
    this.tabs.SetTabSize(170, 60);
    this.tabs.SetSpace(8);
  }

  override onOpen(heroIds: readonly number[]): void {
    // Ids without a hero are dropped here, so neither the totals nor the list of heroes has to
    // deal with empty places.
    this.heroIds = heroIds.filter((heroId) => HeroDataCenter.instance.getHero(heroId));
    // One row for each hero and kind of master; pairs without a row add nothing. Two heroes with
    // one row each give two rows to sum.
    const gains = this.heroIds.flatMap((heroId) =>
      ForgeDataCenter.masterTypes.flatMap((type) => ForgeDataCenter.instance.masterRow(heroId, type) ?? []),
    );
    const totals = FightAttrMgr.instance.parseAttrVoList(gains).sort((a, b) => a.sort - b.sort);
    this.totals.array = totals;
    this.emptyTxt.visible = totals.length === 0;
    this.tabs.array = ForgeDataCenter.masterTypes.map((type) =>
      systemTab(PanelEventConstants.MASTER_HALO, type, ForgeDataCenter.instance.masterName(type)),
    );
  }

  private showKind({ childId }: UITabData): void {
    // The kind goes in before the ids, so it is in place when the list gets its rows.
    this.heroes.parameter = childId;
    this.heroes.array = this.heroIds;
  }
}
