import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { WarCityFightInfoItemUI } from '#res/war/WarCityFightInfoItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { p_war_troop_sm } from '../warsMessages.ts';

const states: Readonly<Record<number, string>> = { 2: '战斗中', 3: '驻守中' };
const fighting = 2;

/** Somebody who takes part in the fight for a city. */
export class WarCityFightInfoItem extends WarCityFightInfoItemUI {
  UpdateItem({ data }: UIListItemData<p_war_troop_sm>): void {
    const { role_id, role_name, power, status } = data;
    this.roleNameTxt.text = role_name;
    this.roleNameTxt.color = role_id === roleState.myRoleID ? ColorUtil.FONT_GREEN_2 : ColorUtil.BLACK;
    this.fightTxt.text = power > 0 ? `战力 ${StringUtil.numberToString(power)}` : '战力计算中...';
    this.endStateTxt.text = states[status] ?? '大营待命';
    this.endStateTxt.color = status === fighting ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
  }
}
