import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { RideSuitSkillDescDialogUI } from '#res/ride/RideSuitSkillDescDialogUI';
import { RideSkillItem } from '../RideSkillItem.ts';
import { RideSkillItemVo } from '../RideSkillItemVo.ts';

/** What the skill of a bond does at each of its stars, which are the levels of the skill. */
export class RideTuJianSkillShowDialog extends RideSuitSkillDescDialogUI {
  override onOpen(rowId: number): void {
    const rideSkillId = ConfigManager.cfg_ride_tujian_levelSingleCache.get(rowId)?.skill_id ?? 0;
    const levels = [...(ConfigManager.cfg_skill_levelCache.get(rideSkillId) ?? [])].sort((a, b) => a.level - b.level);
    const skill = new RideSkillItem();
    skill.setVo(new RideSkillItemVo({ rideSkillId }));
    this.skillItemUI.addChild(skill);
    this.txtSuitName.text = ConfigManager.cfg_skillCache.get(rideSkillId)?.name ?? '';
    this.txtDesc.innerHTML =
      levels.map(({ level, skill_desc }) => `${level}星：${ColorUtil.ReplaceAttrHtml(skill_desc)}`).join('<br/>') ||
      '此羁绊没有技能';
  }
}
