import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { loader } from '#engine/io/Loader';
import { filesOfHero } from '#ui/animation/filesOfFigure';

/** Where a hero comes from, in a light as rare as he is: the ground of his page. */
export function landOf(heroType: number): string {
  const { nation = 1, rare_type = 1 } = ConfigManager.cfg_hero_baseCache.get(heroType) ?? {};
  return UrlConfig.getResUIUrl('hero_show', `land_${nation}_${rare_type}.jpg`);
}

/** The picture of his name. */
export const nameOf = (heroType: number): string => UrlConfig.getResUIUrl('hero_show', `${heroType}.png`);

/** Out of it he rises: without it his figure ends in a straight line. */
const mist = UrlConfig.getResUIUrl('hero_show', 'mist.png');

/** What his page shows at once. */
export const pageOf = (heroType: number): string[] =>
  [UrlConfig.HERO_SHOW_RES, landOf(heroType), mist, nameOf(heroType), filesOfHero(heroType)].flat();

/** Whoever is about to step forward doesn't keep the player waiting then. */
export const preloadHeroPage = (heroType: number): void => loader.load(pageOf(heroType));
