/*
 * Gives the data that goes with the events of titles and tactics; null marks those that only
 * signal a change.
 */
import type { PanelLink } from '#core/EventData';
import type { CheerPrefixSkillVo } from './CheerPrefixSkillVo.ts';

export interface CheerPrefixEvents {
  ATTR_CHANGE_PREFIX: null;
  OPEN_CHEER_PREFIX_CHANGE_DIALOG: null;
  OPEN_CHEER_PREFIX_DIALOG: PanelLink | null;
  OPEN_CHEER_PREFIX_SKILL_FULL_DIALOG: CheerPrefixSkillVo;
  /** The page that the player is on. */
  OPEN_CHEER_PREFIX_SKILL_TIPS_DIALOG: number;
  OPEN_CHEER_PREFIX_SKILL_UP_DIALOG: CheerPrefixSkillVo;
  CHEER_PREFIX_SKILL_UPDATE: null;
  CHEER_PREFIX_SKILL_UPGRADE: null;
  /**
   * Sent when a tactic's dialog closes or a tab is chosen, so that newly opened tactics can light
   * up.
   */
  CHEER_PREFIX_SKILL_UPGRADE_CLOSE: null;
  CHEER_PREFIX_UPDATE: null;
}
