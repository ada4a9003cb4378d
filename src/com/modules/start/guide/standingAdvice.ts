import type { cfg_guide_helper } from '#core/config/tables/guides';
import { perRole } from '#core/perRole';
import { entryOf } from '#engine/core/entryOf';
import { isStanding } from './GuideMgr.ts';
import { spokenText } from './stepContent.ts';

interface Note {
  readonly words: string;
  /** So many places of the line-up are to stay free. */
  readonly free: number;
}

/** By the kind of fight that it is for: who is ahead, what to do about it, and who needs a place. */
class StandingAdvice extends Map<number, Note[]> {}

/**
 * The server hands out a guide that may hold such words: `param` says for which fight, in which line they stand, and
 * how many places they ask for. Later ones take the place of those before.
 */
export function keepAdvice(rows: readonly cfg_guide_helper[]): void {
  for (const row of rows.filter(isStanding)) {
    const [matchType = 0, line = 0, free = 0] = row.param.split('|').map(Number);
    entryOf(perRole(StandingAdvice), matchType, () => [])[line] = { words: spokenText(row), free };
  }
}

/** Lines that nobody has filled are left out. */
const notesFor = (matchType: number): Note[] => (perRole(StandingAdvice).get(matchType) ?? []).filter(Boolean);

export const adviceFor = (matchType: number): string =>
  notesFor(matchType)
    .map(({ words }) => words)
    .join('<br/>');

/** Whoever leaves them free does what he has been told. */
export const placesToLeaveFree = (matchType: number): number =>
  notesFor(matchType).reduce((sum, { free }) => sum + free, 0);

export const forgetAdvice = (matchType: number): boolean => perRole(StandingAdvice).delete(matchType);
