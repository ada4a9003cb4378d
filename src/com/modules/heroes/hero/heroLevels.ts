import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroRules } from './HeroRules.ts';

const { LIMIT_STAGE, LIMIT_STAR, LIMIT_NEED_HERO_NUM } = HeroRules;
const { GetHeroMaxUpdateLevel: highestLevel, GetHeroNextUpdateLimit: nextBand } = ConfigManager;

/** What has to be raised before a hero can gain further levels. */
export interface Barrier {
  readonly by: 'stage' | 'star';
  /** From this stage or star on it can. */
  readonly until: number;
}

/** None while the hero can gain a level, now or once it has reached another one. */
export function barrierOf(hero: p_hero, level = hero.level): Barrier | null {
  const { stage, star } = hero;
  const byStage = highestLevel(LIMIT_STAGE, stage);
  const byStar = highestLevel(LIMIT_STAR, star);
  if (level >= byStage && byStage <= byStar) return { by: 'stage', until: nextBand(LIMIT_STAGE, stage) };
  const lastOfStar = ConfigManager.getCfgHeroLevelAttrList(star, HeroRules.careerOf(hero))?.size ?? 0;
  if (level >= Math.min(byStar, lastOfStar)) return { by: 'star', until: nextBand(LIMIT_STAR, star) };
  return null;
}

/** No stage and no star can bring it further. */
export function isAtLastLevel(hero: p_hero): boolean {
  const lastOfStars = highestLevel(LIMIT_STAR, ConfigManager.getHeroMaxStar(hero.type_id));
  const lastOfStages = highestLevel(LIMIT_STAGE, ConfigManager.getHeroMaxStage(HeroRules.careerOf(hero)));
  return hero.level >= Math.min(lastOfStars, lastOfStages);
}

/** High levels ask for other heroes of high levels. */
export function heroesNeededFor(level: number): ConfigManager.cfg_hero_level_limit | undefined {
  return ConfigManager.GetHeroLvUpNeedHeroItem(LIMIT_NEED_HERO_NUM, level);
}

export interface LevelCost {
  readonly exp: number;
  readonly silver: number;
}

/** What so many levels cost from a level on. */
export function costOfLevels(from: number, count: number): LevelCost {
  const sum = { exp: 0, silver: 0 };
  for (let level = from; level < from + count; level++) {
    const row = ConfigManager.getCfgHeroLevel(level);
    sum.exp += goodsCell(row?.cost_1 ?? '')?.num ?? 0;
    sum.silver += goodsCell(row?.cost_2 ?? '')?.num ?? 0;
  }
  return sum;
}
