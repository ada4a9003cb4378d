/**
 * Lists the guidebook's three commands, which carry no data.
 */
export interface GameHelperEvents {
  OPEN_GAME_HELPER_DIALOG: null;
  OPEN_GAME_HELPER_HELPER_DIALOG: null;
  OPEN_GAME_HELPER_WIKI_DIALOG: null;
}
