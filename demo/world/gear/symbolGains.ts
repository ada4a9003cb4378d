import { numbersFrom } from '#core/config/cells';
import { rowLength } from '#core/constants/lineUpPlaces';
import type { p_bingfu, p_hero } from '#core/net/sharedRecords';
import type { Player } from '../../server/World.ts';
import { lineUpOf } from '../heroes/heroes.ts';
import { attack, type Gain } from '../items/attributes.ts';
import { gainsOfItem, itemOf } from '../items/itemTypes.ts';
import { gainsTimes, growing, openWeapons } from './symbols.ts';

/** For whom a rolled attribute works: for all heroes, for those in front, or for those behind. */
export const forAll = 1;
export const forFront = 2;
export const forBack = 3;
/** The key of a rolled attribute is its class, one of those above, times this number, plus its code. */
export const perClass = 10_000;

export const gainsOfStage = (stage: number) => (stage > 0 ? gainsTimes(stage * stage) : []);

export function talentOf(place: number, star: number): Gain {
  const { code, value } = growing[(place + star) % growing.length];
  return [code, value * star];
}

/** How many gems of a stage make a suit. Gems of higher stages count as well. */
export const gemsOfSuit = 4;
export const suitStages = [2, 3, 4, 5];
export const gainOfSuit = (stage: number): Gain => [attack, 50 * stage];

function gainsOfGems({ load_stones }: p_bingfu): Gain[] {
  const items = load_stones.map(({ type_id }) => itemOf(type_id)!);
  const suits = suitStages.filter((needed) => items.filter(({ stage = 0 }) => stage >= needed).length >= gemsOfSuit);
  return [...items.flatMap(gainsOfItem), ...suits.map(gainOfSuit)];
}

/** Whether a rolled attribute works for a hero, by his row in the line-up. */
function isFor(player: Player, { hero_id }: p_hero, attributeClass: number): boolean {
  const place = lineUpOf(player).indexOf(hero_id);
  return attributeClass === forAll || (place >= 0 && (attributeClass === forFront) === place < rowLength);
}

/** What all heroes gain by the legion weapons. */
export const gainsOfSymbols = (infos: readonly p_bingfu[]): Gain[] =>
  infos.flatMap((weapon, place) => [
    ...gainsOfStage(weapon.stage),
    ...weapon.breed_attrs.map(({ key, val }): Gain => [key, val]),
    ...numbersFrom(1, weapon.star).map((star) => talentOf(place, star)),
    ...gainsOfGems(weapon),
  ]);

export const commonSymbolGains = (player: Player) => gainsOfSymbols(openWeapons(player));

/** What a hero gains by rolled attributes, which may depend on his row. */
export const placeGains = (player: Player, hero: p_hero) =>
  openWeapons(player)
    .flatMap(({ shift_attrs }) => shift_attrs)
    .filter(({ key }) => isFor(player, hero, Math.floor(key / perClass)))
    .map(({ key, val }): Gain => [key % perClass, val]);
