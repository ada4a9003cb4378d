/*
 * Shows one system message as a chat row that is as tall as its text. Filling the row sets the
 * HTML first and then derives both heights from it; tapping a link hands it on along with the
 * command that closes the chat.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import { ChatSystemItemUI } from '#res/chat/ChatSystemItemUI';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { ChatDataCenter } from '../ChatDataCenter.ts';
import type { ChatItemDataVO } from '../ChatItemDataVO.ts';

/** An announcement of the server, under the name of its channel. */
export class ChatSystemItem extends ChatSystemItemUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.txtMsg, 20);
  }

  protected override addClick(): void {
    this.txtMsg.on(EventType.LINK, this, (link: string) => {
      HtmlLinkHandler.linkHandler(link, ModuleCommand.CLOSE_CHAT_DIALOG);
    });
  }

  setDataSource({ msg, channel }: ChatItemDataVO): void {
    const { txtMsg, imgMsgBg } = this;
    txtMsg.innerHTML = msg;
    this.txtChannel.text = ChatDataCenter.getChannelNameByChannel(channel);
    // Text 40 high at y 10 gives a background of 60 and a row of 65.
    imgMsgBg.height = txtMsg.contextHeight + 2 * txtMsg.y;
    this.height = imgMsgBg.height + 5;
  }
}
