/*
 * Shows one threatened city from a p_kv3 record: key is the city's id, val tells a coming attack
 * from a running one, and three is the start in seconds. The list's parameter carries the war
 * type. UpdateItem keeps city and war type in fields, which both tap handlers use before they
 * close the dialog of fight tips.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv3 } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { CsgdWarAtkItemUI } from '#res/csgdwar/CsgdWarAtkItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { cityPicture } from '../../war/cityRewards.ts';
import { showWarCity } from '../../wars/teamOrders.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';

const isAhead = 1;
const smallCity = 0.36;
const largeCity = 0.24;

/** A city that is attacked, or soon will be: a tap shows it. */
export class CsgdWarAtkItem extends CsgdWarAtkItemUI {
  private cityId!: number;
  private warType!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.bg, () => {
      showWarCity(this.warType, this.cityId);
      this.dispatchEvent(ModuleCommand.CLOSE_CROSSREALM_WAR_FIGHT_TIPS_DIALOG);
    });
    this.addOnClick(this, this.lineupBtn, () => {
      const { cityId: city_id, warType: war_type } = this;
      const order = { type: WarCodes.TYPE_DEFEND, city_id, war_type };
      this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, order);
      this.dispatchEvent(ModuleCommand.CLOSE_CROSSREALM_WAR_FIGHT_TIPS_DIALOG);
    });
  }

  UpdateItem({ data: { key, val, three }, parameter }: UIListItemData<p_kv3, number>): void {
    const war = WarState.of(parameter);
    const row = war.type.cityCfg.get(key);
    const isFought = war.city(key)?.status === WarCodes.CITY_STATUS_WAR;
    this.cityId = key;
    this.warType = parameter;
    this.cityIcon.skin = cityPicture(row);
    // A type above 2 gets 0.36; type 2, or a city without a config row, which counts as 0, gets
    // 0.24.
    const scale = (row?.type ?? 0) > 2 ? smallCity : largeCity;
    this.cityIcon.scale(scale, scale);
    this.typeTxt.text = war.type.cityTypeCfg.get(row?.type ?? 0)?.name ?? '';
    // The record may be older than the fight: val 1 means soon, but once the city's own status is
    // war the text says that it is under attack.
    const what = val === isAhead && !isFought ? '即将遭受攻击' : '遭受攻击';
    this.descTxt.innerHTML = ColorUtil.GetColorHtml(row?.name ?? '', ColorUtil.FONT_ORANGE) + what;
    this.timeTxt.text = `开战时间：${DateUtil.GetByRankMatch(three * 1000)}`;
  }
}
