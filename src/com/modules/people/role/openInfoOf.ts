import { roleState } from '#core/roleState';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** Opens the page of another player. Nothing happens for the player himself, or where nobody is. */
export function openInfoOf(roleId = 0, serverKey = 0): void {
  if (roleId > 0 && roleId !== roleState.myRoleID) TipsUtil.openRoleOtherInfo(roleId, serverKey);
}
