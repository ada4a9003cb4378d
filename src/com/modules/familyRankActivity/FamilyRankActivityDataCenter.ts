/*
 * Keeps the latest answer about the race for its screens to read; info stays null until the
 * controller files one.
 */
import { perRole } from '#core/perRole';
import type { m_family_buildup_info_toc } from './familyRankActivityMessages.ts';

/** The race of the legions. */
export class FamilyRankActivityDataCenter {
  static get instance(): FamilyRankActivityDataCenter {
    return perRole(FamilyRankActivityDataCenter);
  }

  info: m_family_buildup_info_toc | null = null;
}
