import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';

type SoulSkill = ConfigManager.cfg_hero_act_hero_lineup;

const groupOfSouls = 2;

/** Whether a hero fights well with the skill of a war soul. */
export function isRecommended({ hero_soul_suit: suit }: SoulSkill, heroTypeId: number): boolean {
  const { recommend_soul = '' } = ConfigManager.cfg_hero_baseCache.get(heroTypeId) ?? {};
  return suit > 0 && numberList(recommend_soul).includes(suit);
}

/** All skills that the activity offers, those first that suit the hero. */
export function soulSkillsFor(heroTypeId: number): SoulSkill[] {
  const skills = ConfigManager.cfg_hero_act_hero_lineupCache.get(groupOfSouls) ?? [];
  const isFor = (skill: SoulSkill) => Number(isRecommended(skill, heroTypeId));
  return skills.toSorted((a, b) => isFor(b) - isFor(a) || a.hero_soul_suit - b.hero_soul_suit);
}
