/*
 * Draws one player as a row and turns clicks on it into requests. UpdateItem stores the entry in
 * vo, writes the texts and lets showButtons pick the buttons by the entry's fType, so the same row
 * class serves friends, deletion, requests, recommendations and the black list. Clicks are bound
 * once and read vo when they happen. Most go straight to FriendDataCenter or FriendManager, while
 * a talk goes through talkTo, which also decides whether the dialog closes.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { pageInFront } from '#core/sight';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import { openFrom, wayBackHere } from '#core/wayBack';
import type { Sprite } from '#engine/display/Sprite';
import { FriendListItemUI } from '#res/friend/FriendListItemUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChatDataCenter } from '../../chat/ChatDataCenter.ts';
import { PrivateChatVO } from '../../chat/PrivateChatVO.ts';
import { presenceOf } from '../../role/presence.ts';
import { CommonPrefixItem } from '../../title/CommonPrefixItem.ts';
import { FriendDataCenter } from '../FriendDataCenter.ts';
import { FriendItemVO } from '../FriendItemVO.ts';
import { FriendManager } from '../FriendManager.ts';

const { TYPE_FRIEND, TYPE_DELETE, TYPE_REQUEST, TYPE_RECOMMEND, TYPE_BLACK, GIFT_FETCHED } = FriendItemVO;

/** Another player, with what can be done with him in the list where he stands. */
export class FriendListItem extends FriendListItemUI {
  private vo!: FriendItemVO | null;

  protected override initData(): void {
    this.vo = null;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 20, null, 5);
  }

  protected override addClick(): void {
    const friends = () => FriendDataCenter.instance;
    this.bind(this.head, ({ role_id }) => TipsUtil.openRoleOtherInfo(role_id));
    this.bind(this.btnFetch, ({ role_id }) => friends().m_friend_fetch_tos([role_id]));
    this.bind(this.btnGive, ({ role_id }) => friends().m_friend_give_tos([role_id]));
    this.bind(this.btnChat, (vo) => this.talkTo(vo));
    this.bind(this.btnAdd, ({ role_id }) => FriendManager.instance.requestAddFriend(role_id));
    // One button serves two lists: for a TYPE_BLACK entry it takes the player off the black list,
    // otherwise it ends the friendship.
    this.bind(this.btnDelete, ({ role_id, role_name, fType }) => {
      if (fType === TYPE_BLACK) FriendManager.instance.requestDelBlackFriend(role_id, role_name);
      else FriendManager.instance.requestDelFriend(role_id, role_name);
    });
    this.bind(this.btnRefuse, ({ role_id }) => friends().do_friend_refuse(role_id));
    this.bind(this.btnAccept, ({ role_id }) => friends().m_friend_agree_tos([role_id]));
  }

  private bind(button: Sprite, act: (vo: FriendItemVO) => void): void {
    // Reads vo at the click, not at binding, so a row that was given another player acts on the
    // new one. While vo is null a click does nothing.
    this.addOnClick(this, button, () => this.vo && act(this.vo));
  }

  UpdateItem({ data: vo }: UIListItemData<FriendItemVO | null>): void {
    // An entry without a role_id, or with 0, counts as empty: vo becomes null, which disarms the
    // buttons, and the drawing below is skipped.
    this.vo = vo?.role_id ? vo : null;
    if (!vo?.role_id) return;
    this.head.UpdateRoleInfo(vo.head, vo.head_frame, vo.level, vo.free_vip_level);
    this.nameTxt.text = vo.role_name;
    CommonPrefixItem.newInstance(this.nameTxt, { prefix: vo.prefix, qqvipId: vo.qq_vip });
    // The family name is escaped because the string is set as innerHTML, where a "<" in it would
    // be read as markup. An empty name shows as 无.
    this.descTxt.innerHTML = [
      `军团：${HtmlUtil.escape(vo.family_name || '无')}`,
      `战力：${StringUtil.powerFormat(vo.power)}`,
      `状态：${presenceOf(vo)}`,
    ].join('<br/>');
    this.showButtons(vo);
  }

  private showButtons(vo: FriendItemVO): void {
    const { fType, get_gift_status } = vo;
    const isFriend = fType === TYPE_FRIEND;
    // With status 0 the button is hidden; with GIFT_FETCHED it still shows for a friend, but
    // disabled.
    this.btnFetch.visible = isFriend && get_gift_status > 0;
    this.btnFetch.disabled = get_gift_status === GIFT_FETCHED;
    this.btnGive.visible = this.btnChat.visible = isFriend;
    this.btnGive.disabled = vo.is_send_gift;
    this.btnAdd.visible = fType === TYPE_RECOMMEND;
    // A search may have found somebody who is a friend already.
    this.btnAdd.disabled =
      FriendDataCenter.instance.isRequest(vo.role_id) || FriendManager.instance.isMyFriend(vo.role_id);
    this.btnDelete.visible = fType === TYPE_DELETE || fType === TYPE_BLACK;
    this.btnRefuse.visible = this.btnAccept.visible = fType === TYPE_REQUEST;
  }

  /**
   * The player comes back to his friends after the talk. Not if a way has led him here, as from the chat: he would go to and
   * fro between the two. If he has as many partners as he may, he stays.
   */
  private talkTo({ role_id, role_name, level, head, head_frame, vip_level }: FriendItemVO): void {
    const partner = new PrivateChatVO(role_id, role_name, level, head, head_frame, vip_level);
    const wayBack = pageInFront()?.wayBack ? null : wayBackHere();
    openFrom(wayBack, () => this.dispatchEvent(ModuleCommand.EVENT_PRIVATE_CHAT, partner));
    // Read after the event has been dispatched: the friends close only if this player has become
    // the chat partner, and otherwise stay open.
    if (ChatDataCenter.instance.partnerId === role_id) this.dispatchEvent(ModuleCommand.CLOSE_FRIEND_DIALOG);
  }
}
