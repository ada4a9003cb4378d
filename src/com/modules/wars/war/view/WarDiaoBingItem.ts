import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { WarDiaoBingItemUI } from '#res/war/WarDiaoBingItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { nameOfTeam } from '../../wars/WarTeams.ts';
import type { p_war_family_team } from '../../wars/warsMessages.ts';

/** An army in the camp. Its list holds the numbers of the chosen ones. */
export class WarDiaoBingItem extends WarDiaoBingItemUI {
  UpdateItem({ data: army, parameter }: UIListItemData<p_war_family_team, Set<number>>): void {
    const power = ColorUtil.GetColorHtml(StringUtil.powerFormat(army.power), ColorUtil.FONT_GREEN);
    this.roleIcon.skin = UrlConfig.getHead(army.head);
    this.nameTxt.text = army.role_name;
    this.teamTxt.text = nameOfTeam(army.role_team_id);
    this.html.innerHTML = `战力：${power}`;
    this.selectIcon.visible = parameter.has(army.team_id);
  }
}
