import { numberList, numberTriples } from '#core/config/cells';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { rowAt } from '#core/constants/lineUpPlaces';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { entryOf } from '#engine/core/entryOf';
import { isStanding } from './GuideMgr.ts';
import { spokenText } from './stepContent.ts';

/** An enemy by his hero type, 0 at empty places; then whom he fears: the career, and the row, or -1 for both rows. */
export type KnownFoe = readonly [typeId: number, career: number, row: number];

interface Note {
  readonly words: string;
  /** How many places of the line-up are to stay free. */
  readonly free: number;
  /** The career of whom the player is told to field; 0 for none. */
  readonly career: number;
  /** The enemies of whom the words tell, by their places. */
  readonly foes: readonly KnownFoe[];
  /** The hero type of their leader; 0 if they have none. */
  readonly leader: number;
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
    const note = { words: spokenText(row), free, career, leader, power, foes: numberTriples(row.model) };
    entryOf(perRole(StandingAdvice), matchType, () => [])[line] = note;
  }
}

/** The advice for a type of fight, without lines that nobody has filled. */
const notesFor = (matchType: number): Note[] => (perRole(StandingAdvice).get(matchType) ?? []).filter(Boolean);

const tellsOfFoes = ({ foes }: Note) => foes.some(([typeId]) => typeId > 0);

/** Who waits in a fight, and what they are known for; undefined as long as nobody has seen them. */
export const foesAhead = (matchType: number): Pick<Note, 'foes' | 'leader' | 'words'> | undefined =>
  notesFor(matchType).find(tellsOfFoes);

/** What the player was told to do. If the enemies are stronger than his line-up, their power stands there in red. */
export const adviceFor = (matchType: number, ownPower = Infinity): string =>
  notesFor(matchType)
    .filter((note) => !tellsOfFoes(note))
    .map(({ words, power }) => (power > ownPower ? ColorUtil.GetColorHtml(words, textColor.bad) : words))
    .join('<br/>');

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
