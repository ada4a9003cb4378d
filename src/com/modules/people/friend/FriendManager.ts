/*
 * Offers the friend actions that go through a question or a check before FriendDataCenter sends
 * them. It keeps no state of its own: answers come from the lists there, and those lists change
 * only when the server replies.
 */
import { perRole } from '#core/perRole';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FriendDataCenter } from './FriendDataCenter.ts';

/** What other screens ask and do about friends. What can't be taken back is confirmed first. */
export class FriendManager {
  static get instance(): FriendManager {
    return perRole(FriendManager);
  }

  isMyFriend(roleId: number): boolean {
    // An entry without a record reports `role_id` 0, so 0 must not count as a match.
    return roleId > 0 && FriendDataCenter.instance.friendList.some(({ role_id }) => role_id === roleId);
  }

  requestAddFriend(roleId: number): void {
    FriendDataCenter.instance.m_friend_request_tos([roleId]);
  }

  requestDelFriend(roleId: number, name: string): void {
    const question = `是否与${HtmlUtil.escape(name)}断交，你们的友情是否真的走到了尽头？`;
    const remove = () => FriendDataCenter.instance.do_friend_delete(roleId);
    // `about` looks into the list anew on each call, so it turns false once the friendship has
    // ended.
    TipsUtil.showDialog(this, question, '提示', remove, { about: () => this.isMyFriend(roleId) });
  }

  requestDelBlackFriend(roleId: number, name: string): void {
    const question = `是否将${HtmlUtil.escape(name)}移除黑名单`;
    const { instance: friends } = FriendDataCenter;
    const remove = () => friends.do_friend_del_black(roleId);
    TipsUtil.showDialog(this, question, '提示', remove, { about: () => friends.checkBlack(roleId) });
  }

  requestAddBlackFriend(roleId: number): void {
    // Whoever is on the list already gets a message, and no request goes out.
    if (FriendDataCenter.instance.checkBlack(roleId)) {
      TipsUtil.showTips('该玩家已在黑名单中');
      return;
    }
    const warning = '添加黑名单将取消好友关系且无法私聊';
    TipsUtil.showDialog(this, warning, '提示', () => FriendDataCenter.instance.do_friend_add_black(roleId));
  }
}
