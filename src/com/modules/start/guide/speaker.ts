import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { figureOf } from '#ui/figureOf';
import { isNamed, pictureOf } from './stepContent.ts';

/** How stories name the player, who looks as the role does. */
const player = '我';

/** The hero, or the skin of one, whose figure a speaker has; 0 for none. */
export function speakerOf(name: string, model: string): number {
  if (model === '') return 0;
  const { cfg_hero_baseCache, cfg_hero_skinCache } = ConfigManager;
  const id = name === player ? figureOf(roleState.myappearance) : Number(model);
  return cfg_hero_baseCache.has(id) || cfg_hero_skinCache.has(id) ? id : 0;
}

/** The files of a speaker's picture or figure. */
export function portraitOf({ npc_name, pic, model }: { npc_name: string; pic: string; model: string }): string[] {
  return isNamed(pic) ? [pictureOf(pic)] : filesOfHero(speakerOf(npc_name, model));
}
