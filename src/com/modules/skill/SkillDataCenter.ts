import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import type { p_hero } from '#core/net/sharedRecords';

/** What the tables and the heroes' records say about skills. */
export class SkillDataCenter {
  static readonly ins = new SkillDataCenter();

  /** All levels of a skill, or the one that is asked for. */
  GetCfgSkillLevel2Arr(skillId: number, level = 0): ConfigManager.cfg_skill_level[] {
    const rows = ConfigManager.cfg_skill_levelCache.get(skillId) ?? [];
    return level === 0 ? rows : rows.filter((row) => row.level === level);
  }

  /** The skills that a type of hero has by itself. */
  getHeroActiveSkills(heroTypeId: number): number[] {
    return numberList(ConfigManager.cfg_hero_baseCache.get(heroTypeId)?.active_skills ?? '');
  }

  /** The level of each of a hero's skills; 0 for one that it hasn't learnt yet. */
  GetHeroActiveSkills_id_Level_map(hero: p_hero | null): Map<number, number> {
    if (!hero) return new Map();
    const levels = new Map(hero.skill_list.map(({ key, val }) => [key, val]));
    for (const skillId of this.getHeroActiveSkills(hero.type_id)) {
      if (!levels.has(skillId)) levels.set(skillId, 0);
    }
    return levels;
  }
}
