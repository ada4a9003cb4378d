import type { cfg_guide_helper } from '#core/config/tables/guides';
import { perRole } from '#core/perRole';
import { entryOf } from '#engine/core/entryOf';
import { isStanding } from './GuideMgr.ts';
import { spokenText } from './stepContent.ts';

/** By the kind of fight that it is for: who is ahead, and what to do about it. */
class StandingAdvice extends Map<number, string[]> {}

/**
 * The server hands out a guide that may hold such words: `param` says for which fight, and whether they are the first or the
 * second line. Later ones take the place of those before.
 */
export function keepAdvice(rows: readonly cfg_guide_helper[]): void {
  for (const row of rows.filter(isStanding)) {
    const [matchType = 0, line = 0] = row.param.split('|').map(Number);
    entryOf(perRole(StandingAdvice), matchType, () => [])[line] = spokenText(row);
  }
}

export const adviceFor = (matchType: number): string =>
  (perRole(StandingAdvice).get(matchType) ?? []).filter(Boolean).join('<br/>');

export const forgetAdvice = (matchType: number): boolean => perRole(StandingAdvice).delete(matchType);
