import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';
import type { ChartEntry } from './chartRows.ts';

/** What a level of an entry gives, in marked-up text. */
export function gainText(row: ChartEntry | undefined): string {
  if (!row) return '';
  const attributes = FightAttrMgr.instance.parseAttrVo(row).map(({ name, valString }) => `${name}+${valString}`);
  const skill = SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(row.skill_id, 1)?.skill_desc;
  return [...attributes, `阵图值+${row.get_zhentu}`, ...(skill ? [ColorUtil.ReplaceAttrHtml(skill)] : [])].join('　');
}
