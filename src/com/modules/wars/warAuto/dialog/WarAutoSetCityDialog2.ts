import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { WarAutoSetCityDialog2UI } from '#res/warAuto/WarAutoSetCityDialog2UI';
import type { Savable } from '#ui/dialogs/unsaved';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { revivalCost } from '../../wars/revivalCost.ts';
import { WarState } from '../../wars/WarState.ts';
import type { p_war_my_team, p_wars_auto_team } from '../../wars/warsMessages.ts';
import { ordersIn, withOtherWars } from '../sharedOrders.ts';
import { WarAutoCitySelectItem } from '../view/WarAutoCitySelectItem.ts';
import { EWarAutoSetCityItemType, WarAutoDataCenter, WarAutoOperation } from '../WarAutoDataCenter.ts';

/** What the dialog that picks a city gets and returns: the place in a team's orders, and the city there. */
export interface WarAutoSetCityVo {
  war_type: number;
  city_item_type: EWarAutoSetCityItemType;
  target_city_item_index: number;
  /** The city in that place; 0 for none. */
  city_id: number;
  /** All cities in the team's orders. */
  city_list: readonly number[];
}

const { attack, defend } = EWarAutoSetCityItemType;

/** What the server does with one of the player's teams: which cities it attacks, which it holds, how often it is revived. */
export class WarAutoSetCityDialog2 extends WarAutoSetCityDialog2UI {
  private team!: p_war_my_team;
  private warType!: number;
  /** What the player has changed; the server hears of it when he saves. */
  private readonly changes: Partial<p_wars_auto_team> = {};
  private attacks!: UIList<WarAutoCitySelectItem>;
  private defence!: WarAutoCitySelectItem;

  protected override initUI(): void {
    this.attacks = UIList.SetUIList(this, this.atkListBox, WarAutoCitySelectItem, this.pickTarget, false);
    this.attacks.SetSpace(9, 0);
    this.attacks.isBoxCenter = true;
    this.defence = this.defBox.addChild(new WarAutoCitySelectItem());
  }

  protected override addClick(): void {
    this.defence.on(EventType.CLICK, this, () => this.pick(defend, 0));
    this.cbReborn.on(EventType.CHANGE, this, this.onTick);
    this.addOnClick(this, this.htmlReborn, () => {
      this.cbReborn.selected = !this.cbReborn.selected;
      this.onTick();
    });
    this.addOnClick(this, this.btnSave, this.save);
    this.addOnClick(this, this.btnReset, () =>
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_ZHEN_BING_DIALOG, { war_type: this.warType }),
    );
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SELECT_CSGD_AUTO_CITY_ITEM, this, this.onCity);
    this.addEventListener(ModuleCommand.SET_WAR_AUTO_REVIVE_NUM, this, this.onTimes);
  }

  override onOpen({ data, war_type }: { data: p_war_my_team; war_type: number }): void {
    this.team = data;
    this.warType = war_type;
    this.titleTxt.text = `${WarState.of(war_type).teams.nameOf(data.team_id)}策略`;
    this.hosting.m_wars_role_auto_info_tos(war_type);
    this.Refresh();
  }

  private get hosting(): WarAutoDataCenter {
    return WarAutoDataCenter.of(this.warType);
  }

  /** The team's orders in this war: whatever the player hasn't changed is as the server knows it. */
  private get settings(): p_wars_auto_team {
    const { changes, hosting, team, warType } = this;
    return Object.assign(ordersIn(WarState.of(warType).type, hosting.getAutoTeamData(team.team_id)), changes);
  }

  protected override Refresh(): void {
    const { attacks, defence, settings, warType } = this;
    const places = Math.max(settings.city_list.length, this.hosting.getWarAutoCityList(attack).length);
    attacks.parameter = warType;
    attacks.array = Array.from({ length: places }, (_, place) => settings.city_list[place] ?? 0);
    const [garrison = 0] = settings.garrison_city_list;
    // Others may have taken the city that the team was to hold.
    const isHeld = this.hosting.getWarAutoCityList(defend).includes(garrison);
    defence.show('防守', warType, isHeld ? garrison : 0);
    const pills = ColorUtil.GetColorHtml(revivalCost().num * settings.revive_times, ColorUtil.FONT_GREEN);
    this.htmlReborn.innerHTML = `自动复活（预计消耗回生丹：${pills}）`;
    this.cbReborn.selected = settings.revive_times > 0;
    // Before the present orders are known, saving would overwrite them.
    this.btnSave.disabled = !this.hosting.hasInfo;
  }

  private change(change: Partial<p_wars_auto_team>): void {
    Object.assign(this.changes, change);
    this.Refresh();
  }

  // ---- cities ----

  private pickTarget({ index }: UIListItemData<number>): void {
    this.attacks.SetIndex(-1);
    this.pick(attack, index);
  }

  private pick(kind: EWarAutoSetCityItemType, place: number): void {
    const { city_list, garrison_city_list } = this.settings;
    const cities = kind === attack ? city_list : garrison_city_list;
    this.dispatchEvent(ModuleCommand.OPEN_WAR_CITY_SELECT_DIALOG, {
      war_type: this.warType,
      city_item_type: kind,
      target_city_item_index: place,
      city_id: cities[place] ?? 0,
      city_list: cities,
    });
  }

  /** Puts a city into a place of the orders. It leaves its former place. */
  private onCity({ city_item_type, target_city_item_index: place, city_id }: WarAutoSetCityVo): void {
    if (city_item_type === defend) {
      this.change({ garrison_city_list: city_id > 0 ? [city_id] : [] });
      return;
    }
    const cities = [...this.attacks.array.values()].map(({ data }) => (data === city_id ? 0 : data));
    cities[place] = city_id;
    this.change({ city_list: cities });
  }

  // ---- revivals ----

  /** The tick for revivals appears only when the player has chosen how many he allows. */
  private onTick(): void {
    const { revive_times: times, team_id: teamId } = this.settings;
    if (!this.cbReborn.selected) this.change({ revive_times: 0 });
    else if (times === 0) {
      this.cbReborn.selected = false;
      this.dispatchEvent(ModuleCommand.OPEN_WARAUTO_REBORN_DIALOG, { teamId, times });
    }
  }

  private onTimes(teamId: number, times: number): void {
    if (teamId === this.team.team_id) this.change({ revive_times: times });
  }

  private get isChanged(): boolean {
    return Object.keys(this.changes).length > 0;
  }

  override get unsaved(): Savable | null {
    const canSave = this.hosting.hasInfo && this.hosting.checkCanOp(false);
    return this.isChanged && canSave ? { question: '策略已发生改变，是否保存？', save: () => this.tellServer() } : null;
  }

  private tellServer(): void {
    const { hosting, settings, team, warType } = this;
    const orders = withOtherWars(WarState.of(warType).type, settings, hosting.getAutoTeamData(team.team_id));
    hosting.onSeveData(WarAutoOperation.Save, warType, [orders]);
  }

  private save(): void {
    if (this.isChanged) this.tellServer();
    this.close();
  }
}
