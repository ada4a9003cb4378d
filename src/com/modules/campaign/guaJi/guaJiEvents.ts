/*
 * Maps the name of each event to the type of the data sent with it. `null` alone marks an event
 * without data, and a union with `null` makes the data optional. These are types only, so nothing
 * of them remains at run time.
 */
import type { PanelLink } from '#core/EventData';
import type { m_recommend_lineup_info_toc } from '#modules/heroes/lineUp/lineUpMessages';
import type { IncomeParam } from './dialog/GuajiRewardDialog.ts';

export interface GuaJiEvents {
  OPEN_RECOMMEND_LINE_UP_DIALOG: m_recommend_lineup_info_toc;
  OPEN_GUA_JI_QUICK_FIGHT_DIALOG: PanelLink | null;
  /** Where the icon stands that asks for it. */
  OPEN_AUTO_PASS_DIALOG: number | PanelLink | null;
  OPEN_CHAPTER_DIALOG: null;
  OPEN_GUAJI_DROP_OUT_DIALOG: null;
  OPEN_GUAJI_REWARD_FULL_TIP_DIALOG: { tip: string };
  OPEN_GUA_JI_DIALOG: PanelLink | null;
  OPEN_GUA_JI_REWARD_DIALOG: IncomeParam;
  /** Delayed, it lets the smoke of a new chapter go first. */
  OPEN_GUA_JI_UP_DIALOG: { isDelay: boolean } | null;
  BTN_FIGHT_HAND_EFF: null;
  OPEN_PASS_REWARD_DIALOG: PanelLink | null;
  CHECK_GUAJI_REWARD_FULL: null;
  /**
   * The parade sends one for each enemy of a skirmish, with the place where that enemy stands.
   */
  GUA_JI_TOWER_AWARD: readonly [x: number, y: number];
  UPDATE_AUTO_PASS_INFO: null;
  UPDATE_GUAJI_CHAPTER_INFO: null;
  UPDATE_GUA_JI_INFO: null;
  WAR_ROLE_MAO_PAO_ADD: readonly [speaker: number, x: number, y: number, text: string];
  UPDATE_GUA_JI_SUB_MISSION: null;
  UPDATE_MAIN_BATTLE_MISSION_STATUS: null;
}
