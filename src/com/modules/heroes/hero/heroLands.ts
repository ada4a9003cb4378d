import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { loader } from '#engine/io/Loader';
import { filesOfHero } from '#ui/animation/filesOfFigure';

/** The ground of the page on which a hero is revealed: his homeland, in a light as rare as he is. */
export function landOf(heroType: number): string {
  const { nation = 1, rare_type = 1 } = ConfigManager.cfg_hero_baseCache.get(heroType) ?? {};
  return UrlConfig.getResUIUrl('hero_show', `land_${nation}_${rare_type}.jpg`);
}

/** The picture of a hero's name. */
export const nameOf = (heroType: number): string => UrlConfig.getResUIUrl('hero_show', `${heroType}.png`);

/** Hides the lower end of the figure, which would be a straight line. */
const mist = UrlConfig.getResUIUrl('hero_show', 'mist.png');

/** All files that the reveal of a hero shows at once. */
export const pageOf = (heroType: number): string[] =>
  [UrlConfig.HERO_SHOW_RES, landOf(heroType), mist, nameOf(heroType), filesOfHero(heroType)].flat();

/** Loads these files ahead, so that the player needn't wait when the hero is revealed. */
export const preloadHeroPage = (heroType: number): void => loader.load(pageOf(heroType));
