import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WarXuanZhanInsUI } from '#res/war/WarXuanZhanInsUI';
import { UIList } from '#ui/UIList';
import { followCities } from '../followCities.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import type { m_war_assemble_list_toc } from '../warMessages.ts';
import { WarXuanZhanItem } from './WarXuanZhanItem.ts';

const rules = 73;
const places = 3;

/** The rallies of the legion, as a page of the war's hub. */
export class WarXuanZhanIns extends WarXuanZhanInsUI {
  private rallies!: UIList<WarXuanZhanItem>;

  protected override initUI(): void {
    this.html.innerHTML = ConfigManager.cfg_game_descCache.get(rules)?.desc ?? '';
    this.rallies = UIList.SetUIList(this, this.list, WarXuanZhanItem);
    this.rallies.SetRepeat(places, 1);
    this.rallies.SetSpace(15);
    this.rallies.isFillGrid = true;
    this.rallies.array = [];
  }

  /** The page stays while another one is looked at, and rallies go on. */
  override onOpen(): void {
    this.ask();
  }

  private ask(): void {
    WarDataCenter.instance.m_war_assemble_list_tos();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.WAR_ASSEMBLE_LIST, this, ({ list }: m_war_assemble_list_toc) => {
      this.rallies.array = list;
    });
    const isListed = (cityId: number) => [...this.rallies.array.values()].some(({ data }) => data?.key === cityId);
    followCities(this, isListed, this.ask);
  }
}
