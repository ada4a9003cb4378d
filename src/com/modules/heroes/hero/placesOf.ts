import { GameValues } from '#core/GameValues';
import type { p_hero } from '#core/net/sharedRecords';
import { HeroDataCenter } from './HeroDataCenter.ts';
import type { HeroPlace } from './HeroEquipItem.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';

/** The reduced edition has no mounts and no magic weapons. */
const placesOfReduced = 4;

/** What a hero wears, place by place. Heroes in the temple wear what their main hero wears. */
export function placesOf({ hero_id, temple_hero_id }: Pick<p_hero, 'hero_id' | 'temple_hero_id'>): HeroPlace[] {
  const kinds = HeroDataCenter.equipKindList.slice(0, GameValues.isGameVersion ? placesOfReduced : undefined);
  const owner = temple_hero_id || hero_id;
  return kinds.map((kind) => ({ hero_id, equip: HeroEquipManager.instance.getHeroEquipbyKind(owner, kind) }));
}
