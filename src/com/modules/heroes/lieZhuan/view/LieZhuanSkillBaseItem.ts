import type { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { LieZhuanSkillShowItemUI } from '#res/liezhuan/LieZhuanSkillShowItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** What a star of a skill brings: green once it is reached. The list's parameter is the star that the skill has. */
export class LieZhuanSkillBaseItem extends LieZhuanSkillShowItemUI {
  UpdateItem({ data, parameter: reached }: UIListItemData<ConfigManager.cfg_hero_book_skill, number>): void {
    this.starTxt.text = `${data.star}星`;
    this.descTxt.text = GameValues.getSkillIdToDesc(data.skill_id);
    this.starTxt.color = this.descTxt.color = data.star <= reached ? ColorUtil.FONT_GREEN : ColorUtil.FONT_NORAML;
  }
}
