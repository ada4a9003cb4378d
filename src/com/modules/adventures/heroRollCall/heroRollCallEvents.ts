/*
 * Ties the roll call's events to their payloads; both forms of RollCallParam name a plan.
 */
import type { PanelLink } from '#core/EventData';

export interface HeroRollCallEvents {
  OPEN_HERO_ROLLCALL_GIFT_DIALOG: RollCallParam;
  OPEN_HERO_ROLLCALL_TASK_DIALOG: PanelLink | null;
  UPDATE_HERO_ROLLCALL_GIFT_INFO: null;
  UPDATE_HERO_ROLLCALL_TASK_INFO: null;
}

export type RollCallParam = { plan_id: number } | { child_id: number };
