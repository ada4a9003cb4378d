import type { m_family_buildup_info_toc } from './familyRankActivityMessages.ts';

/** The race of the legions. */
export class FamilyRankActivityDataCenter {
  static readonly instance = new FamilyRankActivityDataCenter();

  info: m_family_buildup_info_toc | null = null;
}
