/** Gathered into `ModuleCommand`. */
export const examActEvents = [
  'OPEN_EXAM_ACT_ANSWER_DIALOG',
  'OPEN_EXAM_ACT_DIALOG',
  'OPEN_EXAM_ACT_REWARDS_DIALOG',
  'ACTIVITY_EXAM_ANSWER_TOC',
  'ACTIVITY_EXAM_FINISH',
  'ACTIVITY_EXAM_INFO_TOC',
] as const;
