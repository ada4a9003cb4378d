import { MasterHaloOverviewUI } from '#res/masterHalo/MasterHaloOverviewUI';
import { UIList } from '#ui/UIList';
import { MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';
import { countFor, type HaloHeroes } from './haloRow.ts';
import { MasterHaloHuanItem } from './MasterHaloHuanItem.ts';

/** All halos, and which of them shine over a line-up. */
export class MasterHaloOverview extends MasterHaloOverviewUI {
  private halos!: UIList<MasterHaloHuanItem>;

  protected override initUI(): void {
    this.halos = UIList.SetUIList(this, this.listBox, MasterHaloHuanItem);
    this.halos.SetSpace(0, 8);
  }

  onParameter(heroes: HaloHeroes): void {
    this.halos.parameter = heroes;
  }

  protected override Refresh(): void {
    const { instance } = MasterHaloDataCenter;
    const heroes = this.halos.parameter as HaloHeroes;
    const isLit = instance.halos.some(({ type }) => instance.isLit(type, countFor(type, heroes)));
    this.activeTxt.visible = !isLit;
    this.listBox.top = isLit ? 0 : this.activeTxt.height + 16;
    this.halos.array = instance.halos;
  }
}
