/*
 * Passes the server's friend messages on to FriendDataCenter, which stores the lists and announces
 * their changes as events. Search results and the end of today's gifts aren't stored but go
 * straight out as events. Answers that carry records are merged or replace a list, while changes
 * to the black list make the controller ask for the whole lists again.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FriendDialog } from './dialog/FriendDialog.ts';
import { FriendDataCenter } from './FriendDataCenter.ts';
import type {
  m_friend_agree_toc,
  m_friend_fetch_toc,
  m_friend_find_toc,
  m_friend_give_toc,
  m_friend_list_toc,
  m_friend_online_toc,
  m_friend_operate_toc,
  m_friend_refresh_toc,
  m_friend_request_toc,
} from './friendMessages.ts';

/** Keeps the friend lists as the server tells them. Only what the player did himself is confirmed to him. */
export class FriendController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(FriendDialog, ModuleCommand.OPEN_FRIEND_DIALOG);
    // The answer arrives in `onLists` and replaces all five lists, so nothing from before is
    // merged with it.
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => FriendDataCenter.instance.m_friend_list_tos());
    // The callback returns nothing: `isAllRedPoint` writes both counts to RedPointMgr itself.
    keepCounted(this, () => FriendDataCenter.instance.isAllRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FRIEND_LIST, this.onLists);
    this.addSocketListener(SocketCommand.FRIEND_REQUEST, this.onRequests);
    this.addSocketListener(SocketCommand.FRIEND_AGREE, this.onNewFriends);
    this.addSocketListener(SocketCommand.FRIEND_FIND, this.onFound);
    this.addSocketListener(SocketCommand.FRIEND_GIVE, this.onGifts);
    this.addSocketListener(SocketCommand.FRIEND_FETCH, this.onFetched);
    this.addSocketListener(SocketCommand.FRIEND_REFRESH, this.onRecommended);
    this.addSocketListener(SocketCommand.FRIEND_OPERATE, this.onOperated);
    this.addSocketListener(SocketCommand.FRIEND_ONLINE, this.onOnline);
  }

  private onLists({ friend_list, recommend_list, request_list, send_list, black_list }: m_friend_list_toc): void {
    // Each setter announces its own list before the next one is taken over. Whoever reads several
    // lists on the first event can still find the old requests.
    const friends = FriendDataCenter.instance;
    friends.setFriendList(friend_list);
    friends.setRecommendList(recommend_list);
    friends.setRequestList(request_list);
    friends.setSendList(send_list);
    friends.setBlackList(black_list);
  }

  private onRequests({ request_list, send_list, return_self }: m_friend_request_toc): void {
    // Both lists come whole and replace the old ones, so an empty list clears.
    FriendDataCenter.instance.setRequestList(request_list);
    FriendDataCenter.instance.setSendList(send_list);
    if (return_self) TipsUtil.showTips('请求已发送，请耐心等待');
  }

  private onNewFriends({ friend_info, return_self }: m_friend_agree_toc): void {
    FriendDataCenter.instance.addFriend(friend_info);
    // Whoever has become a friend leaves the requests here; `addFriend` has already struck him
    // from the players who were asked.
    FriendDataCenter.instance.delRequestByID(friend_info.map(({ role_id }) => role_id));
    if (return_self) TipsUtil.showTips('好友添加成功');
  }

  private onFound({ friend_info }: m_friend_find_toc): void {
    // A search without a hit is passed on as well, with `role_id` 0; the listener has to tell the
    // two apart.
    this.dispatchEvent(ModuleCommand.ON_FIND_FRIEND_TOC, friend_info);
  }

  private onGifts({ friend_info, return_self, is_max }: m_friend_give_toc): void {
    // Without records nothing was given, so an answer that only reports the limit doesn't claim a
    // success.
    if (friend_info.length > 0 && return_self) TipsUtil.showTips('赠送成功');
    FriendDataCenter.instance.updateFriendInfoList(friend_info);
    if (!is_max) return;
    TipsUtil.showTips('今天的赠送次数达到了上限');
    this.dispatchEvent(ModuleCommand.STOP_FRIEND_SEND_GIFT);
  }

  private onFetched({ friend_info }: m_friend_fetch_toc): void {
    // The records bring the new `get_gift_status`, from which the red point of the gifts is
    // counted.
    FriendDataCenter.instance.updateFriendInfoList(friend_info);
  }

  private onRecommended({ recommend_list }: m_friend_refresh_toc): void {
    FriendDataCenter.instance.setRecommendList(recommend_list);
  }

  /** The black list itself only changes with the whole lists. */
  private onOperated({ op_type, target_id, return_self }: m_friend_operate_toc): void {
    const { OP_TYPE_REFUSE, OP_TYPE_DELETE, OP_TYPE_ADD_BLACK, OP_TYPE_DEL_BLACK } = FriendDataCenter;
    if (op_type === OP_TYPE_REFUSE) {
      // A refusal gets no message. An id that is no longer in the list changes nothing and raises
      // no event.
      FriendDataCenter.instance.delRequestByID(target_id);
    } else if (op_type === OP_TYPE_DELETE) {
      FriendDataCenter.instance.delFriend(target_id);
      if (return_self) TipsUtil.showTips('删除好友成功！');
    } else if (op_type === OP_TYPE_ADD_BLACK) {
      TipsUtil.showTips('添加黑名单成功！');
      // The answer names only an id, but an entry of the black list needs a whole record.
      FriendDataCenter.instance.m_friend_list_tos();
    } else if (op_type === OP_TYPE_DEL_BLACK) {
      TipsUtil.showTips('移除黑名单成功！');
      FriendDataCenter.instance.m_friend_list_tos();
    }
  }

  private onOnline({ role_name }: m_friend_online_toc): void {
    // Comes before the check for a fight, so that the list is up to date even when no message
    // appears.
    FriendDataCenter.instance.welcome(role_name);
    // The message would run across the fighters.
    if (hooks.fights.isInFight) return;
    // Escaped before the colour is added: a `<` in the name stays text, while the colour's own
    // markup still works.
    const name = ColorUtil.GetColorHtml(HtmlUtil.escape(role_name), ColorUtil.TOTAL_GREEN);
    TipsUtil.showTips2(`您的好友${name}上线了`);
  }
}
