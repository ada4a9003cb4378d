import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FamilyXuanZhanDialogUI } from '#res/family/FamilyXuanZhanDialogUI';
import { UIList } from '#ui/UIList';
import { followCities } from '../followCities.ts';
import { FamilyXuanZhanItem } from '../view/FamilyXuanZhanItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import type { m_war_assemble_list_toc } from '../warMessages.ts';

const places = 3;

/** The rallies of the legion, from its hall. */
export class FamilyXuanZhanDialog extends FamilyXuanZhanDialogUI {
  private rallies!: UIList<FamilyXuanZhanItem>;

  protected override initUI(): void {
    this.rallies = UIList.SetUIList(this, this.list, FamilyXuanZhanItem);
    this.rallies.SetRepeat(places, 1);
    this.rallies.SetSpace(13);
    this.rallies.isFillGrid = true;
    this.rallies.array = [];
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.WAR_ASSEMBLE_LIST, this, ({ list }: m_war_assemble_list_toc) => {
      this.rallies.array = list;
    });
    const isListed = (cityId: number) => [...this.rallies.array.values()].some(({ data }) => data?.key === cityId);
    followCities(this, isListed, this.ask);
  }

  override onOpen(): void {
    this.ask();
  }

  private ask(): void {
    WarDataCenter.instance.m_war_assemble_list_tos();
  }
}
