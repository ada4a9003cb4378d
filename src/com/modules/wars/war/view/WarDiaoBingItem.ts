/*
 * Shows one army of the camp with its leader, name and power, and marks it if its number is among
 * the chosen. The row keeps no choice of its own, so it must be updated again when the set
 * changes.
 */
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { WarDiaoBingItemUI } from '#res/war/WarDiaoBingItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_war_family_team } from '../../wars/warsMessages.ts';
import { type CampArmies, nameOfArmy } from '../campArmies.ts';

/**
 * Also carries what nameOfArmy needs, so the list passes a single object for both.
 */
interface Choice extends CampArmies {
  /** The numbers of the armies that are to go. */
  readonly chosen: ReadonlySet<number>;
}

/** An army in the camp. */
export class WarDiaoBingItem extends WarDiaoBingItemUI {
  UpdateItem({ data: army, parameter }: UIListItemData<p_war_family_team, Choice>): void {
    const power = ColorUtil.GetColorHtml(StringUtil.powerFormat(army.power), ColorUtil.FONT_GREEN);
    this.roleIcon.skin = UrlConfig.getHead(army.head);
    this.nameTxt.text = army.role_name;
    this.teamTxt.text = nameOfArmy(army, parameter);
    this.html.innerHTML = `战力：${power}`;
    this.selectIcon.visible = parameter.chosen.has(army.team_id);
  }
}
