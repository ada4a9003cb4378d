import type { SkillCellLook } from '../../skill/SkillItem.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroSumView } from './HeroSumView.ts';

/** The same for a type that the player may own one day, with all that its skills can become. */
export class HeroFullSumView extends HeroSumView {
  protected override skillLook(typeId: number): SkillCellLook {
    return { ...HeroDataCenter.instance.getSkillFull(typeId), isShowName: true, isShowLevel: true };
  }
}
