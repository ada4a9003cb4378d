/**
 * Both puzzle events carry no payload, as PuzzleDataCenter holds the news.
 */
export interface PuzzleEvents {
  PUZZLE_ACTIVITY_INFO_TOC: null;
  UPDATE_PUZLE_SUB_MISSION: null;
}
