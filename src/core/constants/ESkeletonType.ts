/** What a skeleton is for: it decides the folder of its file and the class that shows it. */
export const ESkeletonType = {
  DEFAULT: 0,
  EFFECT: 1,
  UI_EFFECT: 2,
  /** Fighters and other models with actions. */
  MODEL_ACTION: 3,
  /** Portraits. */
  MODEL_LIHUI: 4,
} as const;
export type ESkeletonType = (typeof ESkeletonType)[keyof typeof ESkeletonType];
