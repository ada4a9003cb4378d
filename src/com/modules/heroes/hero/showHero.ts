import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from './HeroDataCenter.ts';

/** Opens the player's own hero of a kind, or what anybody may know of such a hero. */
export function showHero(typeId: number, tab = 0): void {
  const hero = HeroDataCenter.instance.getHeroByTypeId(typeId);
  if (hero) TipsUtil.OpenHeroInfoDialog(hero, typeId, tab);
  else TipsUtil.OpenHeroSingleInfoDialog(typeId);
}
