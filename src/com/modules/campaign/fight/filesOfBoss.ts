import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { iconOf } from '#modules/heroes/skill/SkillItem';
import { filesOfHero } from '#ui/animation/filesOfFigure';

/** All files that the introduction of a boss needs. They have to be loaded before, as it shows only for a moment. */
export function filesOfBoss(heroId: number): string[] {
  const skills = SkillDataCenter.ins
    .getHeroActiveSkills(heroId)
    .flatMap((skill) => ConfigManager.cfg_skillCache.get(skill) ?? []);
  return [UrlConfig.BOSS_INFO_RES, filesOfHero(heroId), skills.map(iconOf)].flat();
}
