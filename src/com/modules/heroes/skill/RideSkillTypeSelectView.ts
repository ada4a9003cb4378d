import { HeroCareerTypeSelectView } from '../hero/HeroCareerTypeSelectView.ts';

/** Filters skills: all of them, those that suit every hero, or those of a career. */
export class RideSkillTypeSelectView extends HeroCareerTypeSelectView {
  static readonly ALL = -1;

  constructor() {
    super({ 全部类型: RideSkillTypeSelectView.ALL, 通用型: 0 });
  }
}
