/*
 * Gives the payload types of the friend events; list updates carry `null`, so listeners read the
 * lists from FriendDataCenter.
 */
import type { PanelLink } from '#core/EventData';
import type { p_friend_info } from './friendMessages.ts';

export interface FriendEvents {
  OPEN_FRIEND_DIALOG: PanelLink | null;
  ON_FIND_FRIEND_TOC: p_friend_info;
  STOP_FRIEND_SEND_GIFT: null;
  UPDATE_FRIEND_BLACK_LIST: null;
  UPDATE_FRIEND_LIST: null;
  UPDATE_FRIEND_RECOMMEND_LIST: null;
  UPDATE_FRIEND_REQUEST_LIST: null;
  UPDATE_FRIEND_SEND_LIST: null;
  UPDATE_FRIEND_TAB: number;
}
