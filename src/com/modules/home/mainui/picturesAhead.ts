import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { perRole } from '#core/perRole';
import { ResManager } from '#core/ResManager';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { engine } from '#engine/Engine';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { AnimationManager } from '#ui/animation/AnimationManager';
import { preloadMap } from '#world/preloadMap';
import { GrowDataCenter } from '../grow/GrowDataCenter.ts';

/** Lights around buttons and around precious items. */
const lights = ['btnCommon', 'item_5', 'item_6'];
const betweenMs = 50;

/** How many cards the first page of the heroes shows. */
const cardsSeen = 12;

/**
 * Brings what players meet on nearly every page, so that it doesn't come after the page: their items, their heroes' heads
 * and cards, and the lights around them; and the main tab and the land that would wait longest for theirs. One after the
 * other, and only while nothing else loads.
 */
class PicturesAhead {
  private pictures!: Generator<string>;

  begin(): void {
    this.pictures = familiarPictures();
    engine.timer.loop(betweenMs, this, this.loadNext);
  }

  private loadNext(): void {
    if (!ResManager.checkIsFreeNet()) return;
    const { value, done } = this.pictures.next();
    if (value) ResManager.setImageListLock([value]);
    if (!done) return;
    engine.timer.clear(this, this.loadNext);
    // The largest map comes last: an alarm may call the player there at any time.
    if (SystemAccess.isOpen(PanelEventConstants.WAR)) preloadMap(GameConst.MATCH_TYPE_WAR);
  }
}

export const loadPicturesAhead = (): void => perRole(PicturesAhead).begin();

function* familiarPictures(): Generator<string> {
  const items = [...(GoodsManager.GetGoodsList()?.goodsDic.values() ?? [])];
  const heroes = [...HeroDataCenter.instance.hero_list];
  HeroDataCenter.instance.sortHeroes(heroes);
  const types = heroes.flatMap(({ type_id }) => ConfigManager.cfg_hero_baseCache.get(type_id) ?? []);
  yield* new Set(items.map(({ skin }) => skin));
  for (const type of types) yield UrlConfig.getHeroHeadByCfg(type);
  for (const type of types.slice(0, cardsSeen)) yield UrlConfig.getHeroHalfBody(type);
  for (const name of lights) yield AnimationManager.getAnimationUrl(AnimationManager.EFFECT_TYPE, name);
  yield* [GrowDataCenter.ground, ...GrowDataCenter.instance.pictures];
}
