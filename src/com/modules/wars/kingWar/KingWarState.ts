/** Where the war of the throne stands, as the server counts it. */
export const KingWarState = {
  None: 0,
  /** The preliminaries. */
  YU_SAI: 1,
  NOT_START: 2,
  ROUND_START: 3,
  ROUND_END: 4,
  END: 5,
} as const;
