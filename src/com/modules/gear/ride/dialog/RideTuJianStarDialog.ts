import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { RideTuJianStarDialogUI } from '#res/ride/RideTuJianStarDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RideDataCenter } from '../RideDataCenter.ts';
import { RideTuJianStarHeadItem } from '../view/RideTuJianStarHeadItem.ts';
import { RideTuJianStarItem } from '../view/RideTuJianStarItem.ts';

/** The star book of the mounts: each type has rows, which its stars open one after the other. */
export class RideTuJianStarDialog extends RideTuJianStarDialogUI {
  private mounts!: UIList<RideTuJianStarHeadItem>;
  private rows!: UIList<RideTuJianStarItem>;
  /** The type of mount and the star at which the list was last scrolled to its place. */
  private shown = '';

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg4.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, RideTuJianStarItem);
    this.rows.SetSpace(0, 8);
    this.mounts = UIList.SetUIList(this, this.pageBox, RideTuJianStarHeadItem, this.showRows, false);
    this.mounts.SetRepeat(6, 1);
    this.mounts.SetSpace(4);
    this.mounts.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBtn, () => this.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.turn(1));
    this.addOnClick(this, this.showBtn, () => this.dispatchEvent(ModuleCommand.OPEN_RIDE_SKILL_SHOW_DIALOG));
  }

  /** Begins at the last mount that has something to activate. */
  override onOpen(): void {
    const types = [...ConfigManager.cfg_ride_tujian_starCache.keys()];
    const ready = types.findLastIndex((type) => RideDataCenter.instance.CheckTuJianStarTab(type));
    this.mounts.array = types;
    this.mounts.choose(Math.max(0, ready));
  }

  protected override Refresh(): void {
    this.mounts.array = [...ConfigManager.cfg_ride_tujian_starCache.keys()];
    this.showRows();
  }

  private turn(way: number): void {
    const place = this.mounts.selectedIndex + way;
    if (!this.mounts.array.has(place)) return;
    this.mounts.choose(place);
  }

  /** Lists the stars of a mount, the highest one above. The list begins at the star that comes next. */
  private showRows(): void {
    const type = this.mounts.array.get(this.mounts.selectedIndex)?.data;
    if (type === undefined) return;
    const { instance: rides, TYPE_TUJIAN_STAR } = RideDataCenter;
    const rows = [...(ConfigManager.cfg_ride_tujian_starCache.get(type) ?? [])];
    const reached = rides.getTuJianGourpActiveId(TYPE_TUJIAN_STAR, type);
    this.rows.parameter = reached;
    this.rows.array = rows.sort((a, b) => b.sort_index - a.sort_index);
    // A player who reads further down stays there as long as nothing has changed.
    const shown = `${type} ${reached}`;
    if (shown !== this.shown) this.rows.ScrollTo(Math.max(0, rows.length - reached - 1));
    this.shown = shown;
  }
}
