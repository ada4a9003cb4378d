export interface MainuiEvents {
  INIT_MAIN_UI: null;
  /** The tab to which an icon flies. */
  CHECK_TAB_FLY_POS: number;
  GUIDE_MAIN_TAB: null;
  ON_MAIN_TAB_CHANGER: number;
  SHOW_GUOZHAN: null;
  UPDATE_NEW_VIP_HAND: null;
}
