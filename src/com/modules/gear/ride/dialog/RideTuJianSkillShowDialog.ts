/*
 * Follows a bond's row to its skill, then shows the skill's icon, its name and one line for each
 * level.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { RideSuitSkillDescDialogUI } from '#res/ride/RideSuitSkillDescDialogUI';
import { RideSkillItem } from '../RideSkillItem.ts';
import { RideSkillItemVo } from '../RideSkillItemVo.ts';

/** What the skill of a bond does at each of its levels. The one that it has reached is blue. */
export class RideTuJianSkillShowDialog extends RideSuitSkillDescDialogUI {
  override onOpen(rowId: number): void {
    const rideSkillId = ConfigManager.cfg_ride_tujian_levelSingleCache.get(rowId)?.skill_id ?? 0;
    // Copied before sorting, since sort works in place and would otherwise reorder the rows held
    // in the config cache.
    const levels = [...(ConfigManager.cfg_skill_levelCache.get(rideSkillId) ?? [])].sort((a, b) => a.level - b.level);
    const vo = new RideSkillItemVo({ rideSkillId });
    const skill = new RideSkillItem();
    skill.setVo(vo);
    this.skillItemUI.addChild(skill);
    this.txtSuitName.text = ConfigManager.cfg_skillCache.get(rideSkillId)?.name ?? '';
    // Without any levels the joined text is empty, so the notice that the bond has no skill takes
    // its place.
    this.txtDesc.innerHTML =
      levels.map((row) => describe(row, row.level === vo.level)).join('<br/>') || '此羁绊没有技能';
  }
}

/**
 * The reached level is coloured as a whole line, while the others go through ReplaceAttrHtml
 * instead.
 */
function describe({ level, skill_desc }: ConfigManager.cfg_skill_level, isReached: boolean): string {
  const line = `${level}级：${skill_desc}`;
  return isReached ? ColorUtil.GetColorHtml(line, ColorUtil.FONT_BLUE) : ColorUtil.ReplaceAttrHtml(line);
}
