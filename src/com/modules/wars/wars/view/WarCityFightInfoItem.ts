/*
 * Fills one row of a list from a troop's record, while the troop's ordinal comes from a map that
 * the list hands over as `parameter`.
 */
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { WarCityFightInfoItemUI } from '#res/war/WarCityFightInfoItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_war_troop_sm } from '../warsMessages.ts';

const states: Readonly<Record<number, string>> = { 2: '战斗中', 3: '驻守中' };
const fighting = 2;

/** An army that takes part in the fight for a city. Its list says which of its leader's armies there it is. */
export class WarCityFightInfoItem extends WarCityFightInfoItemUI {
  UpdateItem({ data, parameter }: UIListItemData<p_war_troop_sm, ReadonlyMap<p_war_troop_sm, number>>): void {
    const { role_id, role_name, power, status } = data;
    this.roleNameTxt.text = role_name;
    this.roleNameTxt.color = role_id === roleState.myRoleID ? ColorUtil.FONT_GREEN_2 : ColorUtil.BLACK;
    // The map is keyed by the record object itself, so an equal copy finds nothing; the text is
    // then empty, as it is for 0.
    const number = parameter.get(data);
    this.teamTxt.text = number ? `其${StringUtil.numberToCN(number)}` : '';
    this.fightTxt.text = power > 0 ? `战力 ${StringUtil.numberToString(power)}` : '战力计算中...';
    // Any status but 2 and 3 reads as waiting in the camp, and is green like 3.
    this.endStateTxt.text = states[status] ?? '大营待命';
    this.endStateTxt.color = status === fighting ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
  }
}
