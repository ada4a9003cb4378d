import type { cfg_guide_helper } from '#core/config/tables/guides';
import { perRole } from '#core/perRole';
import { isStanding } from './GuideMgr.ts';
import { spokenText } from './stepContent.ts';

/** By the kind of fight that it is for. */
class StandingAdvice extends Map<number, string> {}

/** The server hands out a guide that may hold such words. Later ones take the place of those before. */
export function keepAdvice(rows: readonly cfg_guide_helper[]): void {
  for (const row of rows.filter(isStanding)) perRole(StandingAdvice).set(Number(row.param), spokenText(row));
}

export const adviceFor = (matchType: number): string => perRole(StandingAdvice).get(matchType) ?? '';

export const forgetAdvice = (matchType: number): boolean => perRole(StandingAdvice).delete(matchType);
