import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { ChatPrivateViewUI } from '#res/chat/ChatPrivateViewUI';
import { UIList } from '#ui/lists/UIList';
import { ChatDataCenter } from '../ChatDataCenter.ts';
import type { ChatItemDataVO } from '../ChatItemDataVO.ts';
import type { PrivateChatVO } from '../PrivateChatVO.ts';
import { ChatContentView } from './ChatContentView.ts';
import { ChatPrivateItem } from './ChatPrivateItem.ts';

/** The player's partners, and what he and one of them have said. Raises CHANGE when he turns to one. */
export class ChatPrivateView extends ChatPrivateViewUI {
  private partners!: UIList<ChatPrivateItem>;
  private lines!: ChatContentView;

  protected override initUI(): void {
    this.imgLine.skin = UrlConfig.getResUIUrl('chat', 'line.png');
    this.partners = UIList.SetUIList(this, this.chatList, ChatPrivateItem, this.onPartner, false);
    this.partners.SetSpace(18);
    this.partners.SetItemOffset(0, 4);
    this.lines = new ChatContentView(this.chatPanel);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ON_DELETE_PRIVATE_CHAT, this, this.onPartnersChange);
  }

  /** Shows the partner whom the player talks to. Without one, it is the first who has written, or else the first of all. */
  updateView(): void {
    const chat = ChatDataCenter.instance;
    const hasWritten = ({ role_id }: PrivateChatVO) => chat.getPrivateRedPointNumByRoleId(role_id) > 0;
    chat.partnerId ||= chat.getPrivateChatList().find(hasWritten)?.role_id ?? 0;
    this.choose(this.listPartners());
  }

  /** The player goes on reading, unless the lines of his own partner have changed. */
  private onPartnersChange(changedId = 0): void {
    // A hidden view must not choose a partner: his lines would count as read.
    if (!this.visible) return;
    const place = this.listPartners();
    if (place >= 0 && changedId !== ChatDataCenter.instance.partnerId) this.partners.SetIndex(place);
    else this.choose(place);
  }

  /** Returns the place of the partner whom the player talks to; -1 for nobody. */
  private listPartners(): number {
    const chat = ChatDataCenter.instance;
    const partners = chat.getPrivateChatList();
    this.txtEmpty.visible = partners.length === 0;
    this.partners.array = [...partners, null];
    const place = partners.findIndex(({ role_id }) => role_id === chat.partnerId);
    if (place >= 0) this.partners.bringIntoView(place);
    return place;
  }

  /** Selects a partner. Without any, that is the entry which leads to new ones. */
  private choose(place: number): void {
    this.partners.selectedIndex = Math.max(0, place);
  }

  private onPartner({ data: partner }: { data: { role_id: number } | null }): void {
    this.onSelectRole(partner?.role_id ?? 0);
  }

  private onSelectRole(roleId: number): void {
    ChatDataCenter.instance.partnerId = roleId;
    this.lines.array = ChatDataCenter.instance.getPrivateChatMsgByRoleId(roleId);
    this.event(EventType.CHANGE);
  }

  /** Adds a line of the partner in view. Lines of others only mark their heads. */
  addMessage(line: ChatItemDataVO): void {
    const { partnerId } = ChatDataCenter.instance;
    if (ChatDataCenter.instance.getPrivateChatMsgByRoleId(partnerId).includes(line)) this.lines.addMessage(line);
  }
}
