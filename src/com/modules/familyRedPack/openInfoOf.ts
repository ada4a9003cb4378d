import { TipsUtil } from '#ui/TipsUtil';
import { DataCenter } from '../login/DataCenter.ts';

/** A tap on somebody's head tells more about him; not about the player, or where nobody is. */
export function openInfoOf(who: { readonly role_id: number } | undefined): void {
  const { role_id: id = 0 } = who ?? {};
  if (id > 0 && id !== DataCenter.myRoleID) TipsUtil.openRoleOtherInfo(id);
}
