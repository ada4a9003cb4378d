import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroRules } from './HeroRules.ts';

const { LIMIT_STAGE, LIMIT_STAR, LIMIT_NEED_HERO_NUM } = HeroRules;
const { GetHeroMaxUpdateLevel: highestLevel, GetHeroNextUpdateLimit: nextBand } = ConfigManager;

/** What has to be raised before a hero can gain further levels. */
export interface Barrier {
  readonly by: 'stage' | 'star';
  /** The stage or star that allows further levels. */
  readonly until: number;
}

/**
 * What keeps a hero from going beyond his level, or beyond another one that he will reach first; null if nothing does.
 */
export function barrierOf(hero: p_hero, level = hero.level): Barrier | null {
  const { stage, star } = hero;
  const byStage = highestLevel(LIMIT_STAGE, stage);
  const byStar = highestLevel(LIMIT_STAR, star);
  if (level >= byStage && byStage <= byStar) return { by: 'stage', until: nextBand(LIMIT_STAGE, stage) };
  const lastOfStar = ConfigManager.getCfgHeroLevelAttrList(star, HeroRules.careerOf(hero))?.size ?? 0;
  if (level >= Math.min(byStar, lastOfStar)) return { by: 'star', until: nextBand(LIMIT_STAR, star) };
  return null;
}

/** Whether the hero has reached the highest level that any stage and star allow. */
export function isAtLastLevel(hero: p_hero): boolean {
  const lastOfStars = highestLevel(LIMIT_STAR, ConfigManager.getHeroMaxStar(hero.type_id));
  const lastOfStages = highestLevel(LIMIT_STAGE, ConfigManager.getHeroMaxStage(HeroRules.careerOf(hero)));
  return hero.level >= Math.min(lastOfStars, lastOfStages);
}

/**
 * From some levels on, the player needs other heroes of high levels before he can go on. Returns the rule that holds at
 * this level.
 */
export function heroesNeededFor(level: number): ConfigManager.cfg_hero_level_limit | undefined {
  return ConfigManager.GetHeroLvUpNeedHeroItem(LIMIT_NEED_HERO_NUM, level);
}

interface LevelCost {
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
