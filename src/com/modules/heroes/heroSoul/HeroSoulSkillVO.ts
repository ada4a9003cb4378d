import { ConfigManager } from '#core/config/ConfigManager';

/** Where a soul gets another skill from. */
export const SkillSource = { washing: 1, star: 2 } as const;

/** The skill of a war soul. Without a soul it is locked and has no id. */
export class HeroSoulSkillVO {
  skillId = 0;
  /** The soul's star. */
  skillLevel = 0;
  isUnlock = false;
  isShowSkillName = true;

  /** 0 for a skill that suits every career. */
  get career(): number {
    return ConfigManager.cfg_hero_soul2_refreshCache.get(this.skillId)?.career ?? 0;
  }

  get cfgSkill(): ConfigManager.cfg_skill | undefined {
    return ConfigManager.cfg_skillCache.get(this.skillId);
  }

  /** For a cell that has the name beside it. */
  get withoutName(): HeroSoulSkillVO {
    return Object.assign(new HeroSoulSkillVO(), this, { isShowSkillName: false });
  }
}
