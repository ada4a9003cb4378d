/*
 * Maps the festival's event names to the payload that listeners receive; null stands for events
 * without one.
 */
import type { PanelLink } from '#core/EventData';
import type { p_activity_exam } from '#core/net/sharedRecords';
import type { m_spring_act_exam_answer_toc } from './springShopMessages.ts';

export interface SpringShopEvents {
  OPEN_SPRING_SHOP_DENG_MI_DIALOG: p_activity_exam;
  COLSE_SPRING_SHOP_DENG_MI_DIALOG: null;
  OPEN_SPRING_SHOP_DIALOG: PanelLink | null;
  /**
   * A position in the dialog's row of tabs, not a part's id.
   */
  OPEN_SPRING_SHOP_VIEW_WITH_INDEX: number;
  SPRING_EXAM_FETCH_INFO: m_spring_act_exam_answer_toc;
  SPRING_EXAM_INFO: null;
  UPDATE_SPRING_ACT_GIFT: null;
  UPDATE_SPRING_ACT_INFO: null;
}
