import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { DataCenter } from '#modules/start/login/DataCenter';
import { ChatPanelUI } from '#res/chat/ChatPanelUI';
import { keepText } from '#ui/dialogs/keepText';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChatDataCenter } from '../ChatDataCenter.ts';
import type { ChatItemDataVO } from '../ChatItemDataVO.ts';
import type { ChatMultiItemDataVO } from '../ChatMultiItemDataVO.ts';
import type { ChannelWish } from '../chatEvents.ts';
import { LastLine } from '../LastLine.ts';
import { sendLine, stillIn } from '../sendLine.ts';
import { ChatContentView } from '../view/ChatContentView.ts';

const channelOf = (wish: ChannelWish) => (typeof wish === 'number' ? wish : wish.child_id);

const { CHAT } = PanelEventConstants;
const { CROSS, WORLD, FAMILY, PRIVATE, SYSTEM } = ChatDataCenter;
/** Where the lines end: above the input, or where it would stand. */
const foot = { withInput: 206, alone: 132 };

/** The chat: a tab for each channel, and below it what the player writes. */
export class ChatDialog extends ChatPanelUI {
  readonly isTalk = true;
  private channel: number = WORLD;
  /** The partner for whom the line in the input is; 0 outside private talks. */
  private writesTo = 0;
  private tabs!: UITab<TabPageWItem>;
  private lines!: ChatContentView;

  protected override initData(): void {
    this.resName = [UrlConfig.CHAT_RES, UrlConfig.CHAT_FACE_RES, UrlConfig.CHAT_SKIN_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.lines = new ChatContentView(this.chatPanel);
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, TabPageWItem, null, this.onChannel, false);
    this.tabs.SetTabSize(124, 60);
    this.tabs.SetSpace(5);
    this.tabs.array = [
      ...(GameValues.isGameVersion ? [] : [crossTab()]),
      systemTab(CHAT, WORLD, '世 界'),
      systemTab(CHAT, FAMILY, '军 团'),
      systemTab(CHAT, PRIVATE, '私 聊'),
      UITab.GetItemData(SYSTEM, '系 统'),
    ];
  }

  protected override addEvent(): void {
    // The chat is open already, and somebody asks for another channel.
    this.addEventListener(ModuleCommand.OPEN_CHAT_DIALOG, this, this.showChannel);
    this.addEventListener(ModuleCommand.UPDATE_CHAT_MSG, this, this.onReceiveMsg);
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, () => {
      if (this.channel === FAMILY) this.showChannel(WORLD);
    });
    this.addEventListener(ModuleCommand.EVENT_SHOW_GOOD_OR_EMOJI, this, this.addEntry);
    this.addEventListener(ModuleCommand.CHAT_LINE_LOST, this, this.takeBack);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSend, this.send);
    this.inputChat.on(EventType.ENTER, this, this.send);
    this.privateView.on(EventType.CHANGE, this, this.keepLine);
    this.btnMulti.on(EventType.MOUSE_DOWN, this, (event: StageEvent) => {
      event.stopPropagation();
      this.multiView.visible = !this.multiView.visible;
    });
    this.on(EventType.MOUSE_DOWN, this, () => {
      this.multiView.visible = false;
    });
  }

  /**
   * Shows the wanted channel. If none is named, it is the private one while the player has a partner, or else the
   * world's.
   */
  override onOpen(wish: ChannelWish): void {
    this.dispatchEvent(ModuleCommand.EVENT_MENU_CHAT_VIEW_VISIBLE, false);
    const chat = ChatDataCenter.instance;
    if (typeof wish === 'object' && wish.partnerId) chat.partnerId = wish.partnerId;
    const usual = chat.partnerId > 0 ? PRIVATE : WORLD;
    this.showChannel(channelOf(wish) || usual);
  }

  get pageParam(): ChannelWish {
    return { child_id: this.channel, partnerId: this.partnerId };
  }

  protected override onClose(): void {
    ChatDataCenter.instance.partnerId = 0;
    this.dispatchEvent(ModuleCommand.EVENT_MENU_CHAT_VIEW_VISIBLE, true);
  }

  // ---- channels ----

  private showChannel(wish: ChannelWish = {}): void {
    const channel = channelOf(wish);
    if (channel) this.tabs.selectedIndex = this.tabs.getIdToIndex(channel);
  }

  private onChannel({ childId: channel }: UITabData): void {
    if (channel === FAMILY && DataCenter.myFamilyId === 0) {
      TipsUtil.showTips('需加入军团');
      this.showChannel(this.channel);
      return;
    }
    this.channel = channel;
    const isPrivate = channel === PRIVATE;
    this.inputBox.visible = channel !== SYSTEM;
    this.imgBgContent.bottom = channel === SYSTEM ? foot.alone : foot.withInput;
    this.chatPanel.bottom = this.imgBgContent.bottom + 18;
    this.chatPanel.visible = !isPrivate;
    this.privateView.visible = isPrivate;
    if (isPrivate) this.privateView.updateView();
    else this.showLines();
    if (!isPrivate && channel !== SYSTEM) this.keepLine();
    this.checkInterval();
  }

  private showLines(): void {
    this.lines.array = ChatDataCenter.instance.getChatMsgArray(this.channel);
  }

  private onReceiveMsg(line: ChatItemDataVO): void {
    if (line.channel !== this.channel) return;
    if (line.channel === PRIVATE) this.privateView.addMessage(line);
    else if (line === ChatDataCenter.instance.getChatMsgArray(line.channel).at(-1)) this.lines.addMessage(line);
    // An older line belongs among the others. Many of them may come at once.
    else this.callLater(this.showLines);
  }

  // ---- writing ----

  /**
   * Keeps what the player has typed apart for each channel and partner: it may not be meant for others. A line that was
   * begun in the wrong tab goes along to the next one, but never from one partner to another.
   */
  private keepLine(): void {
    const startsEmpty = this.channel === PRIVATE && this.writesTo > 0;
    keepText(this.inputChat, { of: `${this.channel} ${this.partnerId}`, startsEmpty });
    this.writesTo = this.partnerId;
    this.takeBack();
  }

  /** The partner of private lines; 0 in all other channels. */
  private get partnerId(): number {
    return this.channel === PRIVATE ? ChatDataCenter.instance.partnerId : 0;
  }

  private addEntry(entry: ChatMultiItemDataVO): void {
    const chat = ChatDataCenter.instance;
    const here = stillIn(this.inputChat.text, chat.picked);
    // Two items may have the same name: one that the player has deleted from his line must not stand for the other.
    const others = chat.picked.filter((one) => here.includes(one) || one.replaceText !== entry.replaceText);
    chat.picked = [...others, entry];
    this.inputChat.text += entry.replaceText;
  }

  private send(): void {
    if (this.btnSend.disabled) return;
    const { channel } = this;
    const { text } = this.inputChat;
    const chat = ChatDataCenter.instance;
    if (text === 'cct') this.dispatchEvent(ModuleCommand.OPEN_CCT_DIALOG);
    else if (!sendLine(text, channel, chat.picked)) return;
    this.inputChat.text = '';
    // Forgets only what stood in this line: other entries may belong to a line that waits in another channel.
    const gone = stillIn(text, chat.picked);
    chat.picked = chat.picked.filter((one) => !gone.includes(one));
    this.checkInterval();
  }

  /** What didn't go out stands in the input again, unless the player has written something else since. */
  private takeBack(): void {
    const line = this.inputChat.text ? null : LastLine.instance.takeBack(this.channel, this.partnerId);
    if (!line) return;
    this.inputChat.text = line.text;
    ChatDataCenter.instance.picked = [...line.picked];
  }

  /** The seconds until the player may write again in this channel. */
  private get secondsLeft(): number {
    const chat = ChatDataCenter.instance;
    return chat.getLastSendTime(this.channel) + chat.getSendInterval(this.channel) - roleState.serverTimeSeconds;
  }

  private checkInterval(): void {
    const mustWait = this.secondsLeft > 0;
    this.showWait(mustWait);
    if (mustWait) this.timer.loop(1000, this, this.countDown);
    else this.timer.clear(this, this.countDown);
  }

  /** The server's clock may be a moment behind: the last second counts, too. */
  private countDown(): void {
    const mustWait = this.secondsLeft >= 0;
    this.showWait(mustWait);
    if (!mustWait) this.timer.clear(this, this.countDown);
  }

  private showWait(mustWait: boolean): void {
    this.btnSend.disabled = mustWait;
    this.btnSend.label = mustWait ? `发送${this.secondsLeft}` : '发送';
  }
}

/** The tab of the cross-server channel. Game masters have it as soon as the chat is open to them. */
function crossTab(): UITabData {
  const tab = systemTab(CHAT, CROSS, '战 区');
  tab.isLockOpen = DataCenter.IsGM;
  return tab;
}
