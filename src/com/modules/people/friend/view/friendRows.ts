import type { Box } from '#engine/ui/Box';
import { UIList } from '#ui/lists/UIList';
import { FriendDataCenter } from '../FriendDataCenter.ts';
import { FriendListItem } from './FriendListItem.ts';

/** The list that all pages of the friends have. */
export function friendRows(caller: unknown, box: Box): UIList<FriendListItem> {
  const rows = UIList.SetUIList(caller, box, FriendListItem);
  rows.SetSpace(0, 8);
  return rows;
}

/** How many friends there are, and how many there may be. */
export function friendCount(): string {
  const { friend_num, max_friend_num } = FriendDataCenter.instance;
  return `好友数量：${friend_num} / ${max_friend_num}`;
}
