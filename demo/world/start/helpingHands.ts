import type { Message } from '#core/net/codec';
import { placeCount } from '#modules/heroes/lineUp/LineUpDraft';
import { GuideEnd } from '#modules/start/guide/GuideTipIns';
import { type m_guide_finish_tos, m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { people } from '../../content/people.ts';
import { type Player, perPlayer } from '../../server/World.ts';
import { campaignOf } from '../campaign/progress.ts';
import type { Tactic } from '../campaign/resistance.ts';
import { Career, careerOf } from '../fighters.ts';
import { wearBest, wornBy } from '../gear/equip.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { changed, grownTo, leastLevelToGive } from '../heroes/heroGrowth.ts';

/** The guide by which 关平 hands his levels to his father. */
export const inheritance = 101301;
/** What the line-up has for a new hero: room for all who are there, a free place of which not all can have one, or none. */
export const Room = { ForAll: 4, Free: 5, None: 6 } as const;
export type Room = (typeof Room)[keyof typeof Room];
/**
 * The guide to a place for whom the second chest of heroes has brought, and those that let him, named by his type, rise
 * first.
 */
export const placingOf = (typeId = 0, room: Room = Room.ForAll) => 1_000_000 * room + typeId;

export function roomFor(player: Player): Room {
  if (rosterOf(player).length <= placeCount) return Room.ForAll;
  return lineUpOf(player).filter((id) => id > 0).length < placeCount ? Room.Free : Room.None;
}
/** The guide to a place for whom a victory has brought: he needs no training. */
export const fieldingOf = (room: Room) => 427_100 + room;
/** The guide to where heroes are trained, which the client starts by itself. */
export const training = 120102;
/** The guides to one hero who is to be trained, and to one who has been left far behind. */
export const trainingOf = (typeId: number) => 1_000_000 + typeId;
export const catchingUpOf = (typeId: number) => 2_000_000 + typeId;
/** The guide to quick fights, for who has nothing left to train with. */
export const earning = 420_001;
/** The same for who has trained only one. */
export const earningForOthers = 420_005;
/** The guide to free places, for who has fielded only one. */
export const fillingUp = 420_006;
/** The guides to a second hero who is to be trained, one for each who stands in for others, and the one to the smithy. */
export const secondTrainingOf = (typeId: number) => 3_000_000 + typeId;
export const firstForging = 101304;
/** The guide to the camps, whose tokens lie in the bag from the beginning: there is no other sign of them before ten. */
export const toCamps = 101305;
/** The words about who stays in camp, by his type, where help to come needs a place. */
export const stayingOf = (typeId: number) => 7_000_000 + typeId;
/** What the beaten hear who don't fight for the campaign. */
export const adviceOn: Readonly<Record<Tactic, number>> = { sages: 420_301, blades: 420_302, riders: 420_303 };
/** What is heard before a fight against somebody who resists. */
export const rumourBefore = (pass: number) => 425_000 + pass;
/** What is said on the march after a victory. */
export const marchTalkOf = (pass: number) => 427_000 + pass;
/** Who holds a pass stands at the line-up for it. */
export const sightingOf = (pass: number) => 428_000 + pass;
/** What the story has told of the old man behind the shields stands at the line-up for that fight. */
export const oldMan = { pass: 4, guide: 426_004 };
/** The words about two heroes: the second takes the place of the first, from where he stands or from those who rest. */
export const guideToExchange = (leaving: number, coming: number, isFromRest: boolean) => {
  const indexOf = (typeId: number) => people.findIndex(({ id }) => id === typeId);
  const [one, other] = [indexOf(leaving), indexOf(coming)];
  // Two who exchange their places do so either way.
  return isFromRest ? 440_000 + 100 * one + other : 430_000 + 100 * Math.min(one, other) + Math.max(one, other);
};
/** What is said to who has to train first. */
export const trainFirst = 420_399;
/** Where no other line-up does better. */
export const trainingHelps = 420_400;
/** Where nothing has to be changed. */
export const wellPlaced = 420_401;
/** The guide to the next fight, once it has been said who is to stand where. */
export const toNextFight = 420_402;
/** The guide to the smithy, for the beaten. */
export const forging = 120103;
/** The guide to where the player's legion fights. */
export const front = 111001;
export const guanPing = 215201;
export const guanYu = 220101;

/** What a guide leaves at the line-up, alone: for who comes back to the page, and has been through its steps. */
export const reminderOf = (guide: number) => 10_000_000 + guide;

/** All that the player has been told since he stands before a pass. */
const heard = perPlayer(() => ({ pass: 0, guides: [] as readonly number[] }));

export function heardBeforePass(player: Player): readonly number[] {
  const { pass, guides } = heard(player);
  return pass === campaignOf(player).pass ? guides : [];
}

function hintAt(guide_id: number, player: Player): m_guide_hint_toc {
  const guides = [...heardBeforePass(player), guide_id];
  Object.assign(heard(player), { pass: campaignOf(player).pass, guides });
  return new m_guide_hint_toc({ guide_id });
}

/** The guides that follow each other, from the one that the player sees now. */
const underWay = perPlayer(() => ({ guides: [] as readonly number[] }));

/** Leads the player through one guide after the other. */
export function leadThrough(guides: readonly number[], player: Player): Message[] {
  underWay(player).guides = guides;
  return guides.slice(0, 1).map((guide) => hintAt(guide, player));
}

/** One of the guides that follow each other hasn't ended. */
export const hasAhead = (guide: number, player: Player) => underWay(player).guides.includes(guide);

/** Whoever skips one has heard enough. */
export function leadOn({ guide_id, op_type }: m_guide_finish_tos, player: Player): Message[] {
  const [ended, ...others] = underWay(player).guides;
  return guide_id === ended ? leadThrough(op_type === GuideEnd.Done ? others : [], player) : [];
}

export const leadTo = (guide: number, player: Player): Message[] => (player.isNewcomer ? [hintAt(guide, player)] : []);

/** Only newcomers are led there. Whoever has left 关平 behind finds him grown all the same: he has just promised it. */
export function showInheritance(player: Player): Message[] {
  const hero = rosterOf(player).find(({ type_id }) => type_id === guanPing);
  const father = rosterOf(player).find(({ type_id }) => type_id === guanYu);
  // Whoever has had the father before has trained him himself.
  if (!player.isNewcomer || !hero || father?.level !== 1) return [];
  const fielded = rosterOf(player).filter(({ hero_id }) => lineUpOf(player).includes(hero_id));
  const level = Math.max(leastLevelToGive, Math.min(...fielded.map((one) => one.level)));
  const grown = hero.level >= level ? [] : [changed(grownTo(hero, { level }))];
  // Whoever fights hands over his place as well.
  const placing = fielded.includes(hero) ? [] : [placingOf(0, roomFor(player))];
  return [...grown, ...leadThrough([inheritance, ...placing], player)];
}

const hasSeenFront = perPlayer(() => ({ value: false }));

/**
 * Who comes back knows how cities are fought for, but not where his legion stands. Answers nothing the second time. What he
 * was to hear after a fight follows: he may have left for the war before.
 */
export function showFront(player: Player): Message[] {
  const seen = hasSeenFront(player);
  if (player.isNewcomer || seen.value) return [];
  seen.value = true;
  return leadThrough([front, ...underWay(player).guides], player);
}

/** The rarest of those who fight and whom nobody has trained yet. */
export function showSecondTraining(player: Player): Message[] {
  const fresh = rosterOf(player).filter(({ hero_id, type_id, level }) => {
    return level === 1 && careerOf({ id: type_id }) === Career.Guard && lineUpOf(player).includes(hero_id);
  });
  const [best] = fresh.sort((a, b) => b.star - a.star);
  return leadTo(secondTrainingOf(best?.type_id ?? guanPing), player);
}

/** There is nothing to forge while nobody wears anything: the strongest who marches is dressed then. */
export function showSmithy(player: Player): Message[] {
  const heroes = rosterOf(player);
  const isBare = heroes.every(({ hero_id }) => wornBy(player, hero_id).length === 0);
  const [best] = heroes.filter(({ hero_id }) => lineUpOf(player).includes(hero_id)).sort((a, b) => b.power - a.power);
  if (!player.isNewcomer || !best) return [];
  return [...(isBare ? wearBest(player, best.hero_id) : []), ...leadTo(firstForging, player)];
}
