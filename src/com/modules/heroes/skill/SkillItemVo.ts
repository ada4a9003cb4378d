import type { p_hero } from '#core/net/sharedRecords';

/** What a skill's tip is told: the skill, its level (0 when it isn't learnt) and the hero that has it. */
export class SkillItemVo {
  skill_id = 0;
  skill_level = 0;
  heroInfo: p_hero | null = null;
  /** For lists of skills: the level of each. */
  skill_id_level_map?: ReadonlyMap<number, number>;

  constructor(values: Partial<SkillItemVo> = {}) {
    Object.assign(this, values);
  }
}
