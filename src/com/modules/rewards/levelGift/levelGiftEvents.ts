export interface LevelGiftEvents {
  /** The icon's panel id. */
  UPDATE_ICON_VIEW: number;
  CLOSE_LEVEL_GIFT_DIALOG: null;
  UPDATE_LEVEL_GIFT: null;
}
