/*
 * Lists the seasons and keeps the number of the chosen one until the dialog closes. Opening sets
 * that number to the caller's season and a tap replaces it, so closing without a choice sends back
 * the season that the player came from.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { RandomPvPSeasonSelectDialogUI } from '#res/randomPvP/RandomPvPSeasonSelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPSeasonSelectItem, type Season } from '../view/RandomPvPSeasonSelectItem.ts';

/** All seasons so far, the newest first. The chosen one is told as the dialog closes. */
export class RandomPvPSeasonSelectDialog extends RandomPvPSeasonSelectDialogUI {
  private season!: number;
  private seasons!: UIList<RandomPvPSeasonSelectItem>;

  protected override initData(): void {
    this.resName = UrlConfig.RANDOM_PVP_RES;
  }

  protected override initUI(): void {
    this.seasons = UIList.SetUIList(this, this.listBox, RandomPvPSeasonSelectItem, this.choose, false);
    this.seasons.SetSpace(0, 8);
  }

  /** Chooses the season that the player has come from. */
  override onOpen(season: number): void {
    const { season_list } = RandomPvPDataCenter.instance.getInfoVo();
    // Numbers are given before the order is turned: three entries become 3, 2, 1, and the oldest
    // season stays number 1. map makes a new array, so reverse leaves season_list as it is.
    const seasons = season_list.map((firstDay, index): Season => ({ number: index + 1, firstDay })).reverse();
    this.season = season;
    this.seasons.array = seasons;
    // The row isn't the number: of four seasons, number 3 stands at index 1.
    this.seasons.choose(seasons.findIndex(({ number }) => number === season));
    this.seasons.bringIntoView(this.seasons.selectedIndex);
  }

  private choose({ data: { number } }: UIListItemData<Season>): void {
    this.season = number;
  }

  protected override onClosed(): void {
    this.dispatchEvent(ModuleCommand.ON_CHANGE_RANDOM_PVP_SEASON_SELECT, this.season);
  }
}
