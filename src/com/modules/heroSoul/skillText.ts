import { ColorUtil } from '#core/util/ColorUtil';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';

/** What a soul's skill does at a star, with its numbers coloured. */
export function skillText(skillId: number, star: number): string {
  const { ins: skills } = SkillDataCenter;
  const row = skills.GetCfgSkillLevelFirstCfg(skillId, star) ?? skills.GetCfgSkillLevelFirstCfg(skillId);
  return ColorUtil.ReplaceAttrHtml(row?.skill_desc ?? '');
}
