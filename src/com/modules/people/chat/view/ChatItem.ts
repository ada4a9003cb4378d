/*
 * Draws what one player has said: his head, name and title, and the text in its bubble, mirrored
 * if the writer is the player himself. setDataSource keeps the line and sets the text, and layOut
 * then measures that text to size the bubble, place the parts and set the height of the whole. The
 * same layout runs again when the writer's profile changes. Taps on links and on the head read the
 * line that was kept last.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChatItemUI } from '#res/chat/ChatItemUI';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { BcMessageVO } from '../../broadcast/BcMessageVO.ts';
import { legionHooks } from '../../role/legionHooks.ts';
import { CommonPrefixItem } from '../../title/CommonPrefixItem.ts';
import { ChatDataCenter } from '../ChatDataCenter.ts';
import type { ChatItemDataVO } from '../ChatItemDataVO.ts';
import type { p_chat_role } from '../chatMessages.ts';

const nameColors = { mine: '#4769cb', others: '#90492d' };
/** From the edge to the bubble, beside the head. */
const bubbleAt = 96;
/** The mark at the right of the player's head needs more room there. */
const rightEdge = 10;
/** Room around the text in its bubble; the side with the pointer has more. */
const padding = { pointer: 26, far: 16, top: 13 };
/**
 * The least height of the content, so that a short text doesn't make the item too low.
 */
const lowest = 90;
/**
 * Only private lines show their time, and these are moved down by this much.
 */
const timeHeight = 26;
const below = 10;
/**
 * What follows this in a link is a place in the line's goods_list: chat_goods:index=1 splits into
 * an empty part and 1, which leads to goods_list[1].
 */
const sharedItem = 'chat_goods:index=';

/** What a player said. */
export class ChatItem extends ChatItemUI {
  /**
   * Null until setDataSource is called, so the handlers check it before use.
   */
  private item!: ChatItemDataVO | null;

  protected override initData(): void {
    this.item = null;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.txtMsg, 20, ColorUtil.FONT_WHITE2);
  }

  protected override addClick(): void {
    this.txtMsg.on(EventType.LINK, this, this.followLink);
    this.addOnClick(this, this.head, this.showWriter);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_CHAT_ROLE_INFO, this, this.onProfile);
  }

  setDataSource(item: ChatItemDataVO): void {
    this.item = item;
    // The text must be set before the layout, which measures it.
    this.txtMsg.innerHTML = ColorUtil.lighten(item.msg);
    this.layOut();
  }

  /** The writer may look different by now. */
  private onProfile(role: p_chat_role): void {
    // Hidden items are skipped. Without a line or a writer the id is undefined and matches nobody.
    if (this.visible && role.role_id === this.item?.sendRoleInfo?.role_id) this.layOut();
  }

  private layOut(): void {
    const { item, txtMsg, line } = this;
    const writer = item?.sendRoleInfo;
    // Lines without a writer are shown by ChatSystemItem, so there is nothing to lay out for them
    // here.
    if (!item || !writer) return;
    const isMine = writer.role_id === roleState.myRoleID;
    const isPrivate = item.channel === ChatDataCenter.PRIVATE;
    this.txtTime.visible = isPrivate;
    // The line's time is in seconds, while the formatter is given milliseconds.
    this.txtTime.text = isPrivate ? DateUtil.GetYMDHNS(item.time * 1000, '{1}-{2}') : '';
    line.y = isPrivate ? timeHeight : 0;

    this.head.UpdateRoleInfo(writer.head, writer.head_frame, writer.level, writer.vip_level);
    this.showName(item, writer, isMine);
    // A text 100.2 wide is rounded up to 101 and gives a bubble of 101 + 26 + 16 = 143.
    const width = Math.ceil(txtMsg.contextWidth) + padding.pointer + padding.far;
    const height = txtMsg.contextHeight + 2 * padding.top;
    // The bubble gets its size before placeAt, which needs its width to place it from the right.
    this.bubble.setSkin(writer.chat_bubble, isMine ? 'right' : 'left', width, height);
    this.placeAt(isMine);
    // With a bubble at 30 that is 50 high, the content ends at 80 and counts as 90. A private line
    // is then 26 + 90 + 10 = 126 high.
    this.height = line.y + Math.max(lowest, this.bubble.y + height) + below;
  }

  /** The writer stands at the left; the player himself at the right. */
  private placeAt(isMine: boolean): void {
    const { head, bubble, boxName, txtMsg, line } = this;
    const right = line.width - rightEdge;
    head.x = isMine ? right - head.width * head.scaleX : 0;
    bubble.x = isMine ? right - bubbleAt - bubble.width : bubbleAt;
    txtMsg.x = bubble.x + (isMine ? padding.far : padding.pointer);
    // The name lines up with the text's outer edge. The other side is set to null, since an item
    // may have shown a line of the other kind before and would stay tied to both edges.
    boxName.left = isMine ? null : bubbleAt + padding.far;
    boxName.right = isMine ? rightEdge + bubbleAt + padding.far : null;
  }

  private showName({ channel }: ChatItemDataVO, writer: p_chat_role, isMine: boolean): void {
    const { boxName, lbName, lbServer, boxPrefix, imgRoleTitle } = this;
    const post = legionHooks.own.getMemberTitleName(writer.role_id);
    // The post in the legion is put before the name only in the legion's own channel.
    lbName.text = (channel === ChatDataCenter.FAMILY ? `【${post}】` : '') + writer.role_name;
    lbServer.visible = channel === ChatDataCenter.CROSS;
    lbServer.text = `[S${writer.server_id}]`;
    lbName.color = lbServer.color = isMine ? nameColors.mine : nameColors.others;
    const { prefix, qq_vip: qqvipId } = writer;
    boxPrefix.visible = CommonPrefixItem.newInstance(boxPrefix, { prefix, qqvipId, qqvipsite: 2 }) > 0;
    const title = UrlConfig.getRoleTitle(writer.title);
    imgRoleTitle.visible = title !== '';
    imgRoleTitle.skin = title;
    // The title stands away from the head.
    boxName.setChildIndex(imgRoleTitle, isMine ? 0 : boxName.numChildren - 1);
  }

  private followLink(link: string): void {
    const { data } = this.item ?? {};
    const shared = link.split(sharedItem)[1];
    // Without the mark, split returns a single part and the link is an ordinary one.
    if (shared === undefined) HtmlLinkHandler.linkHandler(link, ModuleCommand.CLOSE_CHAT_DIALOG);
    else if (data && !(data instanceof BcMessageVO)) {
      // A place that isn't in the list, or isn't a number, gives undefined, and the tap does
      // nothing.
      const goods = data.goods_list[Number(shared)];
      if (goods) TipsUtil.ShowGoodsVoToTips(GoodsVO.GetVoByGoods(goods));
    }
  }

  private showWriter(): void {
    const writer = this.item?.sendRoleInfo;
    if (!writer || writer.role_id === roleState.myRoleID) return;
    const isFromAfar = this.item!.channel === ChatDataCenter.CROSS;
    // Only writers of the cross channel need their server's key; for others it is 0.
    TipsUtil.openRoleOtherInfo(writer.role_id, isFromAfar ? writer.server_key : 0);
  }
}
