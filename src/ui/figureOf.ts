import { ConfigManager } from '#core/config/ConfigManager';

/** Whoever wears no appearance of his own. */
const usualFigure = 900_001;

/** The hero or the skin as which somebody with that appearance is seen. Looks of fashions have no hero of their own. */
export function figureOf(appearance: number): number {
  const look = ConfigManager.cfg_profileCache.get(appearance);
  return look?.need_hero_id || look?.need_hero_fashion || usualFigure;
}
