export interface KingWarEvents {
  OPEN_KIND_WAR_FINAL_DIALOG: null;
  OPEN_KING_WAR_ABDIALOG: null;
  /** The city to show first; by default the one where the player's legion began. */
  OPEN_KING_WAR_CITY_DIALOG: { city_id?: number } | null;
  OPEN_KING_WAR_DOOR_DIALOG: null;
  OPEN_KING_WAR_DOOR_HAVE_DIALOG: null;
  OPEN_KING_WAR_END_DIALOG: null;
  /** 1 for the legions' list alone. */
  OPEN_KING_WAR_JIFEN_RANKDIALOG: number | null;
  OPEN_KING_WAR_PREPARE_DIALOG: null;
  OPEN_KING_WAR_RANK_DIALOG: null;
  OPEN_KING_WAR_SCORE_AWARD_DIALOG: null;
  OPEN_KING_WAR_SCORE_NEXT_AWARD_DIALOG: null;
  OPEN_KING_WAR_SCORE_RANK_DIALOG: null;
  OPEN_KING_WAR_TIPS_DIALOG: null;
  OPEN_KING_YU_SAI_TIPS: null;
  KING_MATCH_STATUS: null;
  /** The city. */
  KING_WAR_MOVE_TO_CITY: number;
  /** A city of the war for the throne to be shown on its map; without one, the map as it opens. */
  MOVE_KING_WAR_CITY_EVENT: number | null;
  M_KING_MATCH_INFO_TOC: null;
}
