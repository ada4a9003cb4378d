import { numberList } from '#core/config/cells';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { rowAt } from '#core/constants/lineUpPlaces';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { entryOf } from '#engine/core/entryOf';
import { isStanding } from './GuideMgr.ts';
import { spokenText } from './stepContent.ts';

/** Who waits in a fight. */
export interface Foes {
  /** Their hero types by their places, 0 at empty ones. */
  readonly foes: readonly number[];
  /** The hero type of their leader; 0 if they have none. */
  readonly leader: number;
  /** What they are known for; '' if nobody has told. */
  readonly words: string;
  /** How strong they are, where the page doesn't tell that by itself. */
  readonly power?: number;
}

interface Note extends Foes {
  /** How many places of the line-up are to stay free. */
  readonly free: number;
  /** The career of whom the player is told to field; 0 for none. */
  readonly career: number;
  /** The power of the enemies, if that is what the words tell; 0 otherwise. */
  readonly power: number;
}

/** What the player is told before a fight, by its type: who is ahead, what to do about it, and who needs a place. */
class StandingAdvice extends Map<number, Note[]> {}

/**
 * Keeps the standing advice among the rows of a guide that the server hands out. `param` says for which fight it is, in
 * which line it stands, how many places it asks for, for which career, who leads the enemies, and how strong they are;
 * `model` has these. Later advice takes the place of what stood there.
 */
export function keepAdvice(rows: readonly cfg_guide_helper[]): void {
  for (const row of rows.filter(isStanding)) {
    const [matchType = 0, line = 0, free = 0, career = 0, leader = 0, power = 0] = numberList(row.param);
    const note = { words: spokenText(row), free, career, leader, power, foes: numberList(row.model) };
    entryOf(perRole(StandingAdvice), matchType, () => [])[line] = note;
  }
}

/** The advice for a type of fight, without lines that nobody has filled. */
const notesFor = (matchType: number): Note[] => (perRole(StandingAdvice).get(matchType) ?? []).filter(Boolean);

const tellsOfFoes = ({ foes }: Note) => foes.some((typeId) => typeId > 0);

/** Who waits in a fight, as the server has told; undefined as long as nobody has seen them. */
export const foesAhead = (matchType: number): Foes | undefined => notesFor(matchType).find(tellsOfFoes);

/** Words about enemies of some power: in red if they are stronger than the player's line-up. */
export const warning = (words: string, power: number, ownPower = Infinity): string =>
  power > ownPower ? ColorUtil.GetColorHtml(words, textColor.bad) : words;

/**
 * What the player was told to do. If the enemies are stronger than his line-up, their power stands there in red. Sentence
 * follows sentence: the heroes to choose from need the room that lines of their own would take.
 */
export const adviceFor = (matchType: number, ownPower?: number): string =>
  notesFor(matchType)
    .filter((note) => !tellsOfFoes(note))
    .map(({ words, power }) => warning(words, power, ownPower))
    .join('');

/** The careers of whom the player has been told to field somebody. */
export const careersAskedFor = (matchType: number): number[] =>
  notesFor(matchType).flatMap(({ career }) => (career > 0 ? career : []));

/** How many places of the line-up the player has been told to leave free. */
export const placesToLeaveFree = (matchType: number): number =>
  notesFor(matchType).reduce((sum, { free }) => sum + free, 0);

/** A change of the line-up that the player was advised: it is made once that hero stands in that row. */
interface Change {
  readonly words: string;
  readonly heroId: number;
  readonly row: number;
}

/** The changes that were advised together, by the type of the fight that they are for. */
class AdvisedChanges extends Map<number, readonly Change[]> {}

/** Keeps an advised change of the line-up. The first one takes the place of all that were advised before. */
export function keepChange(matchType: number, order: number, change: Change): void {
  const earlier = perRole(AdvisedChanges).get(matchType) ?? [];
  perRole(AdvisedChanges).set(matchType, [...earlier.slice(0, order), change]);
}

const allMade = '众将各得其位，放心出战！';

/** The advised changes that a line-up still lacks, or a word that it has them all; '' if none were advised. */
export function changesFor(matchType: number, heroIds: readonly number[]): string {
  const changes = perRole(AdvisedChanges).get(matchType) ?? [];
  const missing = changes.filter(({ heroId, row }) => rowAt(heroIds.indexOf(heroId)) !== row);
  if (changes.length > 0 && missing.length === 0) return allMade;
  return missing.map(({ words }) => words).join('<br/>');
}

export function forgetAdvice(matchType: number): void {
  perRole(StandingAdvice).delete(matchType);
  perRole(AdvisedChanges).delete(matchType);
}
