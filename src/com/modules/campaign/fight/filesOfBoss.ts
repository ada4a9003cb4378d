import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { iconOf } from '#modules/heroes/skill/SkillItem';
import { filesOfHero } from '#ui/animation/filesOfFigure';

/** What the introduction of a boss shows: it is too short for anything to come after it. */
export function filesOfBoss(heroId: number): string[] {
  const skills = SkillDataCenter.ins
    .getHeroActiveSkills(heroId)
    .flatMap((skill) => ConfigManager.cfg_skillCache.get(skill) ?? []);
  return [UrlConfig.BOSS_INFO_RES, filesOfHero(heroId), skills.map(iconOf)].flat();
}
