/**
 * Types the payloads: both dialog openers accept an optional `child_id`, the update carries none.
 */
export interface QqGameEvents {
  OPEN_QQ_BLUE_DIAMON_DIALOG: { readonly child_id?: number } | null;
  OPEN_QQ_GAME_DIALOG: { readonly child_id?: number } | null;
  QQ_VIP_UPDATE: null;
}
