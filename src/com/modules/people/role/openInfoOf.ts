import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/TipsUtil';

/** A tap on somebody's head tells more about him; not about the player, or where nobody is. */
export function openInfoOf(roleId = 0, serverKey = 0): void {
  if (roleId > 0 && roleId !== DataCenter.myRoleID) TipsUtil.openRoleOtherInfo(roleId, serverKey);
}
