/*
 * Draws one chat ground in a list, grey while the player lacks it, with marks for the one in use
 * and the one selected.
 */
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleChatSkinItemUI } from '#res/role/RoleChatSkinItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { hasLook, type Look } from '../looks.ts';

/** A ground for what the player says in the chat. */
export class RoleChatSkinItem extends RoleChatSkinItemUI {
  UpdateItem({ data: look }: UIListItemData<Look>, select: boolean): void {
    const { fashion_id, title_name } = look;
    this.skin.setSkin(fashion_id, 'right', 188, 50);
    this.skin.gray = !hasLook(look);
    this.nameTxt.text = title_name;
    this.usingImg.visible = fashion_id === DataCenter.myChatSkinId;
    this.isSelect = select;
  }

  /**
   * UpdateItem also selects through this setter, so a redrawn row can't keep the mark of its
   * former look.
   */
  set isSelect(value: boolean) {
    this.selectImg.visible = value;
  }
}
