import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { SkillItemWithDescUI } from '#res/base/SkillItemWithDescUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A skill to choose, whose description stands elsewhere. */
export class SkillItemWithDesc extends SkillItemWithDescUI {
  UpdateItem({ data: skillId }: UIListItemData<number>): void {
    const skill = ConfigManager.cfg_skillCache.get(skillId);
    this.skillIcon.skin = `${UrlConfig.SKILL_RES_URL}${skill?.icon}.png`;
    this.lbSkillName.text = skill?.name ?? '';
  }

  set isSelect(value: boolean) {
    this.selectImg.visible = value;
    // Drawn for smaller icons: here it would lie on the picture.
    this.SetLight('jinengbiankuang', this.skillIcon, value)?.scale(1.35);
  }
}
