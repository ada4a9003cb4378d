import { placeCount } from '#core/constants/lineUpPlaces';
import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { GuideEnd } from '#modules/start/guide/GuideTipIns';
import { type m_guide_finish_tos, m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { people } from '../../content/people.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { campaignOf } from '../campaign/progress.ts';
import type { Tactic } from '../campaign/resistance.ts';
import { Career, careerOf } from '../fighters.ts';
import { wearBest, wornBy } from '../gear/equip.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { canPayForLevel, changed, grownTo, leastLevelToGive } from '../heroes/heroGrowth.ts';

/** The guide in which 关平 hands his levels to his father. */
export const inheritance = 101301;
/** Whether the line-up has room for a new hero: for all heroes, free places of which not all can have one, or none. */
export const Room = { ForAll: 4, Free: 5, None: 6 } as const;
export type Room = (typeof Room)[keyof typeof Room];
/** The guide to the training of a hero out of the second chest, by his type. */
export const introducingOf = (typeId: number) => 8_000_000 + typeId;
/** The guide that calls a new hero to the march. Whoever still has something to do with his heroes goes on with that. */
export const callingUp = 420_007;
/** The guide to a place for a new hero. It waits on the march. */
export const placingOf = (room: Room) => 1_000_000 * room;

function roomFor(player: Player): Room {
  if (rosterOf(player).length <= placeCount) return Room.ForAll;
  return lineUpOf(player).filter((id) => id > 0).length < placeCount ? Room.Free : Room.None;
}
/** The guide to a place for a hero who has joined with a victory. He needs no training. */
export const fieldingOf = (room: Room) => 427_100 + room;
/** The guide to the training of heroes. The client starts it by itself. */
export const training = 120102;
/** The guides to the training of a certain hero, and of one who is far behind the others. */
export const trainingOf = (typeId: number) => 1_000_000 + typeId;
export const catchingUpOf = (typeId: number) => 2_000_000 + typeId;
/** The guide to the training of a hero, for a player who has much unspent experience. */
export const spendingOf = (typeId: number) => 20_000_000 + typeId;
/** The guide to quick fights, for a player who has nothing to train with. */
export const earning = 420_001;
/** As `earning`, for a player who has trained one hero and left the others behind. */
export const earningForOthers = 420_005;
/** The guide to free places in the line-up. */
export const fillingUp = 420_006;
/** The guides to the training of a second hero, by his type, and to the smithy. */
export const secondTrainingOf = (typeId: number) => 3_000_000 + typeId;
export const firstForging = 101304;
/**
 * The guide to the draws of the four nations. Newcomers have tokens for them, and nothing else points there before
 * level 10.
 */
export const toCamps = 101305;
/**
 * The guide to the city, where letters and gifts wait. The smithy calls there after the next pass: it would be much at
 * once.
 */
export const toLetters = 101306;
/** The words about the hero who has to stay in camp for the rescuer, by his type. */
export const stayingOf = (typeId: number) => 7_000_000 + typeId;
/** The advice after defeats by an army with a tactic, outside the campaign. */
export const adviceOn: Readonly<Record<Tactic, number>> = { sages: 420_301, blades: 420_302, riders: 420_303 };
/** The rumour before the fight against a leader who resists. */
export const rumourBefore = (pass: number) => 425_000 + pass;
/** The talk on the march after a victory. */
export const marchTalkOf = (pass: number) => 427_000 + pass;
/** The note at the line-up about the enemies of a pass. */
export const sightingOf = (pass: number) => 428_000 + pass;
/** The note at the line-up for a fight of which the story has told something: the old man behind the shields. */
export const oldMan = { pass: 4, guide: 426_004 };
/**
 * The guide that changes two heroes: `coming` takes the place of `leaving`, from his own place or from the resting
 * ones.
 */
export const guideToExchange = (leaving: number, coming: number, isFromRest: boolean) => {
  const indexOf = (typeId: number) => people.findIndex(({ id }) => id === typeId);
  const [one, other] = [indexOf(leaving), indexOf(coming)];
  // For two heroes who change places, the order doesn't matter.
  return isFromRest ? 440_000 + 100 * one + other : 430_000 + 100 * Math.min(one, other) + Math.max(one, other);
};
/** The words for a player whom no other line-up would help. */
export const trainingHelps = 420_400;
/** The words for a player whose line-up is right. */
export const wellPlaced = 420_401;
/** The guide to the next fight, after advice about the line-up. */
export const toNextFight = 420_402;
/** The guide to the smithy after a defeat. */
export const forging = 120103;
/** The guide to better gear for a certain hero, by his type. */
export const forgingFor = (typeId: number) => 9_000_000 + typeId;
/** The guide to the place where the player's legion fights. */
export const front = 111001;
/** The guide to the gains of the idle heroes. It also names the missions of the day, which are the plan for an evening. */
export const toEvening = 111002;
export const guanPing = 215201;
export const guanYu = 220101;

/** The note that a guide has left at the line-up, for a player who comes back to that screen. */
export const reminderOf = (guide: number) => 10_000_000 + guide;

/** The guides that the player has seen since he stands before the present pass. */
const heard = perPlayer(() => ({ pass: 0, guides: [] as readonly number[] }));

export function heardBeforePass(player: Player): readonly number[] {
  const { pass, guides } = heard(player);
  return pass === campaignOf(player).pass ? guides : [];
}

/** The guide that the player sees now, or that waits until he is where it leads him from; 0 for none. */
const shown = perPlayer(() => ({ guide: 0 }));
/** The hero for whom guides ask a place in the line-up. */
const toBePlaced = perPlayer(() => ({ heroId: 0 }));

/**
 * What is left to say of a guide, as the player may have gone his own way since: the same guide, the one that fits by
 * now, or 0. Guides that aren't listed are always true.
 */
export const truths = new Map<number, (player: Player) => number>();

const asItIs = (guide: number, player: Player): number => truths.get(guide)?.(player) ?? guide;

/** The way to a place for a new hero is over when he stands in the line-up, and another one if that has filled up. */
const unplaced = (guideFor: (room: Room) => number) => (player: Player) =>
  lineUpOf(player).includes(toBePlaced(player).heroId) ? 0 : guideFor(roomFor(player));
truths.set(
  callingUp,
  unplaced(() => callingUp),
);
for (const room of Object.values(Room)) {
  truths.set(placingOf(room), unplaced(placingOf));
  truths.set(fieldingOf(room), unplaced(fieldingOf));
}

/** Nobody is sent to train a new hero who has grown already, or for whom nothing is left. */
const untrained = (typeId: number) => (player: Player) => {
  const hero = rosterOf(player).find(({ type_id }) => type_id === typeId);
  return hero?.level === 1 && canPayForLevel(player, hero) ? introducingOf(typeId) : 0;
};
for (const { id } of people) truths.set(introducingOf(id), untrained(id));

/** Takes back what the player is told as soon as it isn't true any more, and goes on with what follows. */
export function takeBackUntrue(player: Player): Message[] {
  const { guide } = shown(player);
  const now = asItIs(guide, player);
  if (now === guide) return [];
  const [first, ...others] = underWay(player).guides;
  const next = leadThrough([now, ...(first === guide ? others : [])], player);
  if (next.length > 0) return next;
  shown(player).guide = 0;
  return [new m_guide_hint_toc()];
}

function hintAt(guide_id: number, player: Player): m_guide_hint_toc {
  shown(player).guide = guide_id;
  const guides = [...heardBeforePass(player), guide_id];
  Object.assign(heard(player), { pass: campaignOf(player).pass, guides });
  return new m_guide_hint_toc({ guide_id });
}

/**
 * The guides that follow each other, beginning with the one that the player sees now; the level of the hero whom that
 * wants to be trained, and how often its end was reported before he was.
 */
const underWay = perPlayer(() => ({ guides: [] as readonly number[], level: 0, reports: 0 }));
/** The client reports a hint twice that the player has left by a tap elsewhere. */
const reportsOfLeft = 2;

/** The level of the hero whom a guide has told the player to train; 0 for other guides. */
const levelToRaise = (guide: number, player: Player): number =>
  rosterOf(player).find(({ type_id }) => [spendingOf(type_id), catchingUpOf(type_id)].includes(guide))?.level ?? 0;

/** Leads the player through several guides, one after the other. Those that aren't true are left out. */
export function leadThrough(planned: readonly number[], player: Player): Message[] {
  const guides = planned.map((guide) => asItIs(guide, player)).filter((guide) => guide > 0);
  Object.assign(underWay(player), { guides, level: levelToRaise(guides[0], player), reports: 0 });
  return guides.slice(0, 1).map((guide) => hintAt(guide, player));
}

/** Whether a guide is still to come, or not finished. */
export const hasAhead = (guide: number, player: Player) => underWay(player).guides.includes(guide);

/** Whether the guide has told the player to train a hero whom he hasn't trained yet. */
const isUntrained = (guide: number, player: Player) =>
  rosterOf(player).some(({ type_id, level }) => introducingOf(type_id) === guide && level === 1);

/**
 * Goes on to the next guide. If the player has skipped one, the others don't follow. Whoever was told to train a hero
 * and has tapped elsewhere may be on his way to him: he isn't called to the march before that.
 */
export function leadOn({ guide_id, op_type }: m_guide_finish_tos, player: Player): Message[] {
  if (guide_id === shown(player).guide) shown(player).guide = 0;
  const way = underWay(player);
  const [ended, ...others] = way.guides;
  if (guide_id !== ended) return [];
  const isIdle = way.level > 0 && way.level === levelToRaise(ended, player);
  // Whoever has only taken something else first is told once more, before another guide sends him elsewhere.
  if (op_type === GuideEnd.Done && others.length > 0 && isIdle && way.reports < reportsOfLeft) {
    way.reports++;
    return way.reports === reportsOfLeft ? [hintAt(ended, player)] : [];
  }
  const next = isUntrained(ended, player) ? others.filter((guide) => guide !== callingUp) : others;
  return leadThrough(op_type === GuideEnd.Done ? next : [], player);
}

export const leadTo = (guide: number, player: Player): Message[] => (player.isNewcomer ? [hintAt(guide, player)] : []);

/** The guides that take a new hero to the line-up. */
function wayToPlace({ hero_id }: p_hero, player: Player): readonly number[] {
  toBePlaced(player).heroId = hero_id;
  return [callingUp, placingOf(roomFor(player))];
}

/** Leads a newcomer to the line-up for a hero who needs no training. */
export function showPlaceFor({ hero_id }: p_hero, player: Player): Message[] {
  toBePlaced(player).heroId = hero_id;
  return leadTo(fieldingOf(roomFor(player)), player);
}

/** Leads a newcomer to the training of a hero whom he has just chosen, if he can pay for that, and to a place for him. */
export function introduce(hero: p_hero, player: Player): Message[] {
  if (!player.isNewcomer) return [];
  const training = canPayForLevel(player, hero) ? [introducingOf(hero.type_id)] : [];
  return leadThrough([...training, ...wayToPlace(hero, player)], player);
}

/**
 * Leads a newcomer to the place where 关平 hands his levels to his father, as the two have just promised. If the player
 * has never trained 关平, he gets some levels for it.
 */
export function showInheritance(player: Player): Message[] {
  const hero = rosterOf(player).find(({ type_id }) => type_id === guanPing);
  const father = rosterOf(player).find(({ type_id }) => type_id === guanYu);
  // A father who is trained already was the player's before this.
  if (!player.isNewcomer || !hero || father?.level !== 1) return [];
  const fielded = rosterOf(player).filter(({ hero_id }) => lineUpOf(player).includes(hero_id));
  const level = Math.max(leastLevelToGive, Math.min(...fielded.map((one) => one.level)));
  const grown = hero.level >= level ? [] : [changed(grownTo(hero, { level }))];
  // If 关平 is in the line-up, his father also gets his place.
  const placing = fielded.includes(hero) ? [] : wayToPlace(father, player);
  return [...grown, ...leadThrough([inheritance, ...placing], player)];
}

const seenOnReturn = perPlayer(() => new Set<number>());

/** Leads a returning player through a guide, once. Guides that are still under way follow. */
function showOnReturn(guide: number, player: Player): Message[] {
  const seen = seenOnReturn(player);
  if (player.isNewcomer || seen.has(guide)) return [];
  seen.add(guide);
  return leadThrough([guide, ...underWay(player).guides], player);
}

/** Tells a returning player what to begin with as he comes in. */
export const showEvening = (player: Player) => showOnReturn(toEvening, player);

/**
 * Leads a returning player to the place where his legion fights, the first time that he opens the map. He may have left
 * for the war before other guides were over.
 */
export const showFront = (player: Player) => showOnReturn(front, player);

/** Leads to the training of a second hero: the rarest guard in the line-up who hasn't been trained yet, if any is left. */
export function showSecondTraining(player: Player): Message[] {
  const fresh = rosterOf(player).filter(({ hero_id, type_id, level }) => {
    return level === 1 && careerOf({ id: type_id }) === Career.Guard && lineUpOf(player).includes(hero_id);
  });
  const [best] = fresh.sort((a, b) => b.star - a.star);
  return best && canPayForLevel(player, best) ? leadTo(secondTrainingOf(best.type_id), player) : [];
}

/**
 * Leads to the smithy. There would be nothing to forge if nobody wore anything, so the strongest hero of the line-up is
 * dressed first.
 */
export function showSmithy(player: Player): Message[] {
  const heroes = rosterOf(player);
  const isBare = heroes.every(({ hero_id }) => wornBy(player, hero_id).length === 0);
  const [best] = heroes.filter(({ hero_id }) => lineUpOf(player).includes(hero_id)).sort((a, b) => b.power - a.power);
  if (!player.isNewcomer || !best) return [];
  return [...(isBare ? wearBest(player, best.hero_id) : []), ...leadTo(firstForging, player)];
}
