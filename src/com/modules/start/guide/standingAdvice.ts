import type { cfg_guide_helper } from '#core/config/tables/guides';
import { perRole } from '#core/perRole';
import { entryOf } from '#engine/core/entryOf';
import { isStanding } from './GuideMgr.ts';
import { spokenText } from './stepContent.ts';

interface Note {
  readonly words: string;
  /** How many places of the line-up are to stay free. */
  readonly free: number;
}

/** What the player is told before a fight, by its type: who is ahead, what to do about it, and who needs a place. */
class StandingAdvice extends Map<number, Note[]> {}

/**
 * Keeps the standing advice among the rows of a guide that the server hands out. `param` says for which fight it is, in
 * which line it stands, and how many places it asks for. Later advice takes the place of what stood there.
 */
export function keepAdvice(rows: readonly cfg_guide_helper[]): void {
  for (const row of rows.filter(isStanding)) {
    const [matchType = 0, line = 0, free = 0] = row.param.split('|').map(Number);
    entryOf(perRole(StandingAdvice), matchType, () => [])[line] = { words: spokenText(row), free };
  }
}

/** The advice for a type of fight, without lines that nobody has filled. */
const notesFor = (matchType: number): Note[] => (perRole(StandingAdvice).get(matchType) ?? []).filter(Boolean);

export const adviceFor = (matchType: number): string =>
  notesFor(matchType)
    .map(({ words }) => words)
    .join('<br/>');

/** How many places of the line-up the player has been told to leave free. */
export const placesToLeaveFree = (matchType: number): number =>
  notesFor(matchType).reduce((sum, { free }) => sum + free, 0);

export const forgetAdvice = (matchType: number): boolean => perRole(StandingAdvice).delete(matchType);
