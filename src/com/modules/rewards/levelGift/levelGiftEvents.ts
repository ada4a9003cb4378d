export interface LevelGiftEvents {
  /** The id of the icon's system. */
  UPDATE_ICON_VIEW: number;
  CLOSE_LEVEL_GIFT_DIALOG: null;
  UPDATE_LEVEL_GIFT: null;
}
