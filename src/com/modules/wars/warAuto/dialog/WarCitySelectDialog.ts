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

  /** The cities may only come now, or others take one of them while the player chooses. */
  protected override Refresh(): void {
    const { offered, order } = this;
    if (this.chosen !== 0 && !offered.includes(this.chosen)) this.chosen = order.city_id;
    this.emptyTxt.visible = offered.length === 0 && WarAutoDataCenter.of(order.war_type).hasInfo;
    this.cities.array = offered;
    this.cities.SetIndex(offered.indexOf(this.chosen));
    this.showReadiness();
  }

  /** The greatest cities come first. */
  private get offered(): number[] {
    const { war_type, city_item_type, city_id } = this.order;
    const { cityCfg } = WarState.of(war_type).type;
    const typeOf = (cityId: number) => cityCfg.get(cityId)?.type ?? 0;
    // What the server has told last may be about another war with the same teams.
    const targets = WarAutoDataCenter.of(war_type)
      .getWarAutoCityList(city_item_type)
      .filter((id) => cityCfg.has(id));
    // The one that stands there may have been taken since: it can be given up all the same.
    return [...new Set([...targets, ...(city_id ? [city_id] : [])])].sort((a, b) => typeOf(b) - typeOf(a));
  }

  /** A second tap takes the choice back. */
  private choose({ data }: UIListItemData<number>): void {
    const isSame = data === this.chosen;
    this.chosen = isSame ? 0 : data;
    if (isSame) this.cities.SetIndex(-1);
    this.showReadiness();
  }

  /** To take back the city that stands there is a choice, too. */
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
