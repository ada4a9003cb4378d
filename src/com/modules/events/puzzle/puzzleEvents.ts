/** Gathered into `ModuleCommand`. */
export const puzzleEvents = ['PUZZLE_ACTIVITY_INFO_TOC', 'UPDATE_PUZLE_SUB_MISSION'] as const;
