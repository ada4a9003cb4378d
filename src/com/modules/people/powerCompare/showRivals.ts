/*
 * Fills the part that both comparison dialogs have in common. The player's side comes from
 * DataCenter and the rival's from his profile, and a screen fits as soon as it has the six
 * controls of Rivals.
 */
import type { p_role_profile } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import type { Label } from '#engine/ui/Label';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { CommonPrefixItem } from '../title/CommonPrefixItem.ts';

interface Rivals {
  readonly myHead: RoleHeadItem;
  readonly myNameTxt: Label;
  readonly myPowerTxt: Label;
  readonly otherHead: RoleHeadItem;
  readonly otherNameTxt: Label;
  readonly otherPowerTxt: Label;
}

/** Shows the two players who are compared, with their heads, names and powers. */
export function showRivals(screen: Rivals, other: p_role_profile): void {
  // Read anew at each call and not kept, so the own side is as fresh as the last Refresh of the
  // dialog, while the rival's stays as his profile was sent.
  const { myHead, myHeadFrame, myLevel, vipLevel, myRoleName, myPower } = DataCenter;
  screen.myHead.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
  screen.myNameTxt.text = myRoleName;
  screen.myPowerTxt.text = `战力 ${StringUtil.powerFormat(myPower)}`;
  screen.otherHead.UpdateRoleProfile(other);
  screen.otherNameTxt.text = other.role_name;
  screen.otherPowerTxt.text = `战力 ${StringUtil.powerFormat(other.power)}`;
  CommonPrefixItem.newInstance(screen.myNameTxt, { prefix: 0, qqvipId: -1 });
  CommonPrefixItem.newInstance(screen.otherNameTxt, { prefix: 0, qqvipId: other.qq_vip });
}
