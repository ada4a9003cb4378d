import { MasterHaloOverviewUI } from '#res/masterHalo/MasterHaloOverviewUI';
import { rowsByText } from '#ui/lists/rowsByText';
import type { XListView } from '#ui/lists/XListView';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';
import { countFor, type HaloHeroes } from './haloRow.ts';
import { MasterHaloHuanItem } from './MasterHaloHuanItem.ts';

/** All halos, and which of them shine over a line-up. */
export class MasterHaloOverview extends MasterHaloOverviewUI {
  private heroes!: HaloHeroes;
  private halos!: XListView;

  protected override initUI(): void {
    this.halos = rowsByText(this, this.listBox, MasterHaloHuanItem);
  }

  onParameter(heroes: HaloHeroes): void {
    this.heroes = heroes;
  }

  protected override Refresh(): void {
    const { instance } = MasterHaloDataCenter;
    const { heroes, halos } = this;
    const isLit = instance.halos.some(({ type }) => instance.isLit(type, countFor(type, heroes)));
    this.activeTxt.visible = !isLit;
    this.listBox.top = isLit ? 0 : this.activeTxt.height + 16;
    // The list keeps its place: the levels may arrive when the player has begun to read.
    const { value: place } = halos;
    halos.parameter = { heroes };
    halos.array = instance.halos;
    halos.vScrollBar.value = place;
  }
}
