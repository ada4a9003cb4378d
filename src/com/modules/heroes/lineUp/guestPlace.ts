import { ConfigManager } from '#core/config/ConfigManager';
import { Career } from '#core/constants/Career';
import type { p_hero } from '#core/net/sharedRecords';

interface Fielded {
  readonly career: number;
  readonly power: number;
}

/** Strategists and healers: few others can do what they do. */
const rareCareers: readonly number[] = [Career.Strategist, Career.Healer];

/** Sorts by who stays in camp first, if a guest comes to the fight and finds no free place: the weakest. */
export const bySpare = (a: Fielded, b: Fielded) =>
  Number(rareCareers.includes(a.career)) - Number(rareCareers.includes(b.career)) || a.power - b.power;

/** The place that a guest takes: the first free one, or that of the hero who stays in camp for him. */
export function guestPlaceIn(heroes: readonly (p_hero | null)[]): number {
  if (heroes.includes(null)) return heroes.indexOf(null);
  const fielded = heroes.flatMap((hero, place) => {
    if (!hero) return [];
    const career = ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.career ?? 0;
    return { place, career, power: hero.power };
  });
  return fielded.sort(bySpare)[0].place;
}
