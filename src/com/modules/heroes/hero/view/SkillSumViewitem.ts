import type { UIListItemData } from '#ui/lists/UIListItemData';
import { ESkillActiveCondition, SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { type SkillCellLook, SkillItem } from '../../skill/SkillItem.ts';

/** A skill of a hero. One that isn't learnt yet says what it waits for in the place of its name. */
export class SkillSumViewitem extends SkillItem {
  override UpdateItem(item: UIListItemData<number | null, SkillCellLook | null>): void {
    super.UpdateItem(item);
    const { data: skillId, parameter } = item;
    if (!skillId || !parameter?.isGrayWhenNotActive || this.skillLevel > 0) return;
    const condition = SkillDataCenter.ins.conditionOf(skillId);
    if (!condition) return;
    this.lbName.text = condition.type === ESkillActiveCondition.hero_star ? `${condition.value}星解锁` : '技能激活';
  }
}
