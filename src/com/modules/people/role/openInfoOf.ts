import { roleState } from '#core/roleState';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** A tap on somebody's head tells more about him; not about the player, or where nobody is. */
export function openInfoOf(roleId = 0, serverKey = 0): void {
  if (roleId > 0 && roleId !== roleState.myRoleID) TipsUtil.openRoleOtherInfo(roleId, serverKey);
}
