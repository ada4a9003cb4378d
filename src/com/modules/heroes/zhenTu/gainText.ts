import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';
import type { ChartEntry } from './chartRows.ts';

/** What a skill does at a level. Where that level has no words of its own, the skill has. */
export const skillText = (skillId: number, level: number): string =>
  SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skillId, level)?.skill_desc || GameValues.getSkillIdToDesc(skillId);

/** What a level of an entry gives, in marked-up text; its skill has a line of its own. */
export function gainText(row: ChartEntry | undefined): string {
  if (!row) return '';
  const attributes = FightAttrMgr.instance.parseAttrVo(row).map(({ name, valString }) => `${name}  +${valString}`);
  const skill = skillText(row.skill_id, 1);
  const gains = [...attributes, `阵图值  +${row.get_zhentu}`].join('　');
  return skill ? `${gains}<br/>${ColorUtil.ReplaceAttrHtml(skill)}` : gains;
}
