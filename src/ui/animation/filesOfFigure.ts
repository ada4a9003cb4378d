import { ConfigManager } from '#core/config/ConfigManager';
import { SkeletonManager } from './SkeletonManager.ts';

/**
 * What has to be loaded for an animation to be seen: a dialog that names it with its own resources opens with the figure.
 * Nothing for one that is there already.
 */
export function filesOfFigure(name: string): string[] {
  const { res_name, url_num } = ConfigManager.cfg_ani_atlas_map_t8Cache.get(name) ?? {};
  return res_name && url_num ? SkeletonManager.ins.missingFiles(res_name, url_num) : [];
}

/** `filesOfFigure` for the portrait of a hero, by his type or by the id of a skin. */
export function filesOfHero(id: number): string[] {
  const { cfg_hero_baseCache, cfg_hero_skinCache } = ConfigManager;
  return filesOfFigure((cfg_hero_baseCache.get(id) ?? cfg_hero_skinCache.get(id))?.skin_half ?? '');
}
