/** The two kinds of skeleton file. */
export const ESkeletonMode = { VELA_SKELETON: 0, SPINE_SKELETON: 1 } as const;
export type ESkeletonMode = (typeof ESkeletonMode)[keyof typeof ESkeletonMode];
