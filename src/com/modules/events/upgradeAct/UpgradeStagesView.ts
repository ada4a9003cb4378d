/*
 * Fills two lists: a fixed bar of links to other panels, set once in initUI, and the packs that a
 * subclass supplies through its packs getter. Refresh maps those packs anew and gives each a note
 * by its price, while onOpen refreshes and then scrolls to the top.
 */
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { UpgradeStagesViewUI } from '#res/upgradeAct/UpgradeStagesViewUI';
import { UIList } from '#ui/lists/UIList';
import { type UpgradeLink, UpgradeLinkItem } from './UpgradeLinkItem.ts';
import { type UpgradePack, UpgradePackItem } from './UpgradePackItem.ts';

const links: readonly UpgradeLink[] = [
  { panel: id.MASTAR_WEAPON, picture: 'icon_shen_bing' },
  { panel: id.SYMBOL, picture: 'icon_symbol' },
  { panel: id.EQUIP_RIDE_LIST, picture: 'ic_ride' },
  { panel: id.MASTER_EQUIP, picture: 'icon_master_equip' },
  { panel: id.HERO_SOUL, picture: 'ic_zhan_hun' },
  { panel: id.ZhEN_TU, picture: 'ic_zhentu' },
];

/** The ways to grow, and the packs that growing opens. */
export abstract class UpgradeStagesView extends UpgradeStagesViewUI {
  private stages!: UIList<UpgradePackItem>;

  protected abstract readonly packs: readonly UpgradePack[];

  protected override initUI(): void {
    const bar = UIList.SetUIList(this, this.tabBox, UpgradeLinkItem, null, false);
    bar.SetSpace(20);
    bar.array = links;
    this.stages = UIList.SetUIList(this, this.itemBox, UpgradePackItem, null, false);
    // Refresh makes new objects each time, so a row can be recognised only by the item_id of its
    // pack.
    this.stages.keepPlacesBy(({ pack }) => pack.item_id);
    this.stages.SetSpace(0, 5);
  }

  override onOpen(): void {
    this.Refresh();
    // Only opening goes back to the top. Refresh leaves the scroll position alone, so news from
    // the server doesn't move a player who is reading further down.
    this.stages.ScrollTo(0);
  }

  protected override Refresh(): void {
    // Says that a pack is bought: among gifts that growing brings, a price alone wouldn't tell that.
    this.stages.array = this.packs.map((stage) => ({
      ...stage,
      note: stage.pack.price > 0 ? '达成可购买' : '达成可领取',
    }));
  }
}
