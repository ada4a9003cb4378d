/*
 * Lists the events of the quiz with their data; only opening the main dialog may carry a link.
 */
import type { PanelLink } from '#core/EventData';

export interface ExamActEvents {
  OPEN_EXAM_ACT_ANSWER_DIALOG: null;
  OPEN_EXAM_ACT_DIALOG: PanelLink | null;
  OPEN_EXAM_ACT_REWARDS_DIALOG: null;
  ACTIVITY_EXAM_ANSWER_TOC: null;
  ACTIVITY_EXAM_FINISH: null;
  ACTIVITY_EXAM_INFO_TOC: null;
}
