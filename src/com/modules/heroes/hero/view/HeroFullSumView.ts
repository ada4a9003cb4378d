import type { SkillCellLook } from '../../skill/SkillItem.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroSumView } from './HeroSumView.ts';

/** As `HeroSumView`, for a type that the player may own one day: with all that its skills can become. */
export class HeroFullSumView extends HeroSumView {
  protected override initUI(): void {
    super.initUI();
    // The player's own heroes have more by all that strengthens them beside their growth.
    this.attributesTxt.text = '基础属性（不含加成）';
    this.skillsTxt.text = '满级技能';
  }

  protected override skillLook(typeId: number): SkillCellLook {
    return { ...HeroDataCenter.instance.getSkillFull(typeId), isShowName: true, isShowLevel: true };
  }
}
