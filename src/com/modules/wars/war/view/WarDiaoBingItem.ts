import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { WarDiaoBingItemUI } from '#res/war/WarDiaoBingItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import type { p_war_family_team } from '../../wars/warsMessages.ts';

/** An army in the camp. Its list holds the numbers of the chosen ones. */
export class WarDiaoBingItem extends WarDiaoBingItemUI {
  private id!: number;
  private chosen!: Set<number>;

  protected override initData(): void {
    this.id = 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.choose, undefined, null, 0);
  }

  private choose(): void {
    const { id, chosen } = this;
    if (!chosen.delete(id)) chosen.add(id);
    this.selectIcon.visible = chosen.has(id);
  }

  UpdateItem({ data: army, parameter }: UIListItemData<p_war_family_team, Set<number>>): void {
    const power = ColorUtil.GetColorHtml(StringUtil.powerFormat(army.power), ColorUtil.FONT_GREEN);
    this.id = army.team_id;
    this.chosen = parameter;
    this.roleIcon.skin = UrlConfig.getHead(army.head);
    this.nameTxt.text = army.role_name;
    this.html.innerHTML = `战力：${power}`;
    this.selectIcon.visible = parameter.has(army.team_id);
  }
}
