import { p_hero_profile } from '#core/net/sharedRecords';
import type { Player } from '../../server/World.ts';
import { wornBy } from '../gear/equip.ts';
import { rosterOf } from './heroes.ts';
import { soulOfHero } from './heroSouls.ts';
import { outfitOf } from './power.ts';

/** The player's own heroes as others see them, with all that they wear. */
export const ownHeroes = (player: Player): p_hero_profile[] =>
  rosterOf(player).map((hero_info) => {
    const outfit = outfitOf(hero_info);
    return new p_hero_profile({
      hero_info,
      equips: wornBy(player, outfit),
      hero_soul: soulOfHero(player, outfit),
    });
  });
