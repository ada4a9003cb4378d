import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { type Player, perPlayer } from '../../server/World.ts';
import { wearBest, wornBy } from '../gear/equip.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { changed, grownTo, leastLevelToGive } from '../heroes/heroGrowth.ts';

/** The guide by which 关平 hands his levels to his father. */
export const inheritance = 101301;
/** The guide to the first chest from which a hero is chosen. */
export const firstChoice = 101302;
/** The guide to a place for whom it brought. */
export const firstPlacing = 101305;
/** The guide to where heroes are trained, which the client starts by itself. */
export const training = 120102;
/** The guides to one hero who is to be trained, and to one who has been left far behind. */
export const trainingOf = (typeId: number) => 1_000_000 + typeId;
export const catchingUpOf = (typeId: number) => 2_000_000 + typeId;
/** The guide to quick fights, for who has nothing left to train with. */
export const earning = 420_001;
/** The same for who has trained only one. */
export const earningForOthers = 420_005;
/** The guide to a second hero who is to be trained, and the one to the smithy. */
export const secondTraining = 101303;
export const firstForging = 101304;
/** The guide to where the player's legion fights. */
export const front = 111001;
export const guanPing = 215201;
const guanYu = 220101;

export const leadTo = (guide_id: number, player: Player): Message[] =>
  player.isNewcomer ? [new m_guide_hint_toc({ guide_id })] : [];

/** So many heroes are in a row's view; longer rows are round. */
const seen = 5;

/** How many cards a row has to be turned until somebody stands in its middle: to the left below zero. */
function turnsTo(typeId: number, row: readonly p_hero[]): number {
  const star = row.find(({ type_id }) => type_id === typeId)?.star ?? 0;
  // The rarest stand first, and 关羽 before those of his rank.
  const place = row.filter((one) => one.star > star).length;
  if (row.length <= seen) return place - Math.floor((row.length + 1) / 2) + 1;
  return place > row.length / 2 ? place - row.length : place;
}

/** By how the rows have to be turned: others don't occur to newcomers. */
export const inheritanceTurns = [-2, -1, 0].flatMap((heir) =>
  [-1, 0, 1, 2].map((giver, index) => ({ guide: inheritance + 1000 * (1 + index - 4 * heir), heir, giver })),
);

/** Where the hands can't lead card by card, the player finds the two by their names. */
function inheritanceFor(player: Player): number {
  const heroes = rosterOf(player);
  const heir = turnsTo(
    guanYu,
    heroes.filter(({ level, stage }) => level === 1 && stage === 0),
  );
  const giver = turnsTo(
    guanPing,
    heroes.filter(({ level, type_id }) => level >= leastLevelToGive && type_id !== guanYu),
  );
  const turns = inheritanceTurns.find((one) => one.heir === heir && one.giver === giver);
  return turns?.guide ?? inheritance;
}

/** Only newcomers are led there. Whoever has left 关平 behind finds him grown all the same: he has just promised it. */
export function showInheritance(player: Player): Message[] {
  const hero = rosterOf(player).find(({ type_id }) => type_id === guanPing);
  if (!player.isNewcomer || !hero) return [];
  const fielded = rosterOf(player).filter(({ hero_id }) => lineUpOf(player).includes(hero_id));
  const level = Math.max(leastLevelToGive, Math.min(...fielded.map((one) => one.level)));
  const grown = hero.level >= level ? [] : [changed(grownTo(hero, { level }))];
  return [...grown, ...leadTo(inheritanceFor(player), player)];
}

const hasSeenFront = perPlayer(() => ({ value: false }));

/** Who comes back knows how cities are fought for, but not where his legion stands. Answers nothing the second time. */
export function showFront(player: Player): Message[] {
  const seen = hasSeenFront(player);
  if (player.isNewcomer || seen.value) return [];
  seen.value = true;
  return [new m_guide_hint_toc({ guide_id: front })];
}

export const showSecondTraining = (player: Player): Message[] => leadTo(secondTraining, player);

/** There is nothing to forge while nobody wears anything: the strongest who marches is dressed then. */
export function showSmithy(player: Player): Message[] {
  const heroes = rosterOf(player);
  const isBare = heroes.every(({ hero_id }) => wornBy(player, hero_id).length === 0);
  const [best] = heroes.filter(({ hero_id }) => lineUpOf(player).includes(hero_id)).sort((a, b) => b.power - a.power);
  if (!player.isNewcomer || !best) return [];
  return [...(isBare ? wearBest(player, best.hero_id) : []), ...leadTo(firstForging, player)];
}

export const showFirstChoice = (player: Player): Message[] => leadTo(firstChoice, player);
