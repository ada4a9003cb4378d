import { ChatEmoteItemUI } from '#res/chat/ChatEmoteItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { emoteSkin } from '../emotes.ts';

/** An emote to put into a line. */
export class ChatEmoteItem extends ChatEmoteItemUI {
  UpdateItem({ data: id }: UIListItemData<string>): void {
    this.bgEmoji.skin = emoteSkin(id);
  }
}
