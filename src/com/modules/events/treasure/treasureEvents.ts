/*
 * Ties the name of each event of the hunt to what it carries; null stands for nothing to carry.
 */
import type { PanelLink } from '#core/EventData';
import type { m_hunt_run_toc } from './treasureMessages.ts';

export interface TreasureEvents {
  OPEN_TREASURE_DIALOG: PanelLink | null;
  /** The kind of hunt. */
  TREASURE_DESC_DIALOG: number;
  TREASURE_EFFECT_CONTINUE: null;
  TREASURE_HUNT_RUN: m_hunt_run_toc;
  TREASURE_INFO: null;
  TREASURE_LOG: null;
  TREASURE_UPDATE_GIFT_SCORES: null;
}
