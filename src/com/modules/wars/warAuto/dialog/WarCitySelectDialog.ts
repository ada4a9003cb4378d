import { ModuleCommand } from '#core/constants/ModuleCommand';
import { WarCitySelectDialogUI } from '#res/warAuto/WarCitySelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarState } from '../../wars/WarState.ts';
import { WarAutoCityItem } from '../view/WarAutoCityItem.ts';
import { EWarAutoSetCityItemType, WarAutoDataCenter } from '../WarAutoDataCenter.ts';
import type { WarAutoSetCityVo } from './WarAutoSetCityDialog2.ts';

/** The player picks a city for a place in a team's orders, or takes back the one that stands there. */
export class WarCitySelectDialog extends WarCitySelectDialogUI {
  private order!: WarAutoSetCityVo;
  private cities!: UIList<WarAutoCityItem>;
  /** 0 for none. */
  private chosen!: number;

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.listBox, WarAutoCityItem, this.choose, false);
    this.cities.SetSpace(9, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, this.confirm);
  }

  override onOpen(place: WarAutoSetCityVo): void {
    const isAttack = place.city_item_type === EWarAutoSetCityItemType.attack;
    this.order = place;
    this.chosen = place.city_id;
    this.titleTxt.text = isAttack ? '选择进攻城池' : '选择防守城池';
    this.cities.parameter = place;
    this.Refresh();
  }

  /** The list of cities may come only now, or change while the player chooses. */
  protected override Refresh(): void {
    const { offered, order } = this;
    if (this.chosen !== 0 && !offered.includes(this.chosen)) this.chosen = order.city_id;
    this.emptyTxt.visible = offered.length === 0 && WarAutoDataCenter.of(order.war_type).hasInfo;
    this.cities.array = offered;
    this.cities.SetIndex(offered.indexOf(this.chosen));
    this.showReadiness();
  }

  /** The cities that can be chosen; the greatest come first. */
  private get offered(): number[] {
    const { war_type, city_item_type, city_id } = this.order;
    const { cityCfg } = WarState.of(war_type).type;
    const typeOf = (cityId: number) => cityCfg.get(cityId)?.type ?? 0;
    // The list may belong to another war with the same teams.
    const targets = WarAutoDataCenter.of(war_type)
      .getWarAutoCityList(city_item_type)
      .filter((id) => cityCfg.has(id));
    // The present city is offered even if it can't be attacked or held any more: the player can take it out of the orders.
    return [...new Set([...targets, ...(city_id ? [city_id] : [])])].sort((a, b) => typeOf(b) - typeOf(a));
  }

  /** Chooses a city; a second tap takes the choice back. */
  private choose({ data }: UIListItemData<number>): void {
    const isSame = data === this.chosen;
    this.chosen = isSame ? 0 : data;
    if (isSame) this.cities.SetIndex(-1);
    this.showReadiness();
  }

  /** Without a chosen city, the button takes the present one out of the orders. */
  private showReadiness(): void {
    this.btnOk.gray = this.chosen === 0 && this.order.city_id === 0;
  }

  private confirm(): void {
    const { chosen, order } = this;
    if (chosen !== order.city_id) {
      this.dispatchEvent(ModuleCommand.SELECT_CSGD_AUTO_CITY_ITEM, { ...order, city_id: chosen });
    }
    this.close();
  }
}
