import type { Sprite } from '#engine/display/Sprite';

export interface MainuiEvents {
  INIT_MAIN_UI: null;
  /** The tab to which an icon flies. */
  CHECK_TAB_FLY_POS: number;
  /** Whether the way into the chat is shown. */
  EVENT_MENU_CHAT_VIEW_VISIBLE: boolean;
  /** What the player sees now; null for the main screen alone. */
  FULL_SCREEN_CHANGE: Sprite | null;
  GUIDE_MAIN_TAB: null;
  ON_MAIN_TAB_CHANGER: number;
  SHOW_GUOZHAN: null;
  UPDATE_NEW_VIP_HAND: null;
}
