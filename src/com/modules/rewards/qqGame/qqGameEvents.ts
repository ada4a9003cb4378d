export interface QqGameEvents {
  OPEN_QQ_BLUE_DIAMON_DIALOG: { readonly child_id?: number } | null;
  CLOSE_QQ_BLUE_DIAMON_DIALOG: null;
  OPEN_QQ_GAME_DIALOG: { readonly child_id?: number } | null;
  CLOSE_QQ_GAME_DIALOG: null;
  QQ_VIP_UPDATE: null;
}
