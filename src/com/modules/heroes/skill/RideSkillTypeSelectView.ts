import { HeroCareerTypeSelectView } from '../hero/HeroCareerTypeSelectView.ts';

/** Whom skills are for: all of them, those that suit everybody, or those of a career. */
export class RideSkillTypeSelectView extends HeroCareerTypeSelectView {
  static readonly ALL = -1;

  constructor() {
    super({ 全部类型: RideSkillTypeSelectView.ALL, 通用型: 0 });
  }
}
