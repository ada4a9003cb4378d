/*
 * Types what travels with each event of the comparison: a bare kind of power from a row, which
 * becomes a Detail once the rival's profile is added.
 */
import type { m_role_compare_toc, m_role_look_profile_toc } from '../role/roleMessages.ts';

export interface PowerCompareEvents {
  OPEN_POWER_COMPARE_DIALOG: m_role_look_profile_toc;
  OPEN_POWER_COMPARE_SINGLE_DIALOG: Detail;
  /** The kind of power. */
  REQUEST_POWER_COMPARE_SINGLE: number;
  REQUEST_ROLE_COMPARE: m_role_compare_toc;
}

export interface Detail {
  readonly type: number;
  readonly roleInfo: m_role_look_profile_toc;
}
