/*
 * Draws one head frame around the player's own head, grey while he lacks the frame, with marks for
 * the one in use and the one selected.
 */
import { roleState } from '#core/roleState';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleHeadFrameItemUI } from '#res/role/RoleHeadFrameItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { hasLook, type Look } from '../looks.ts';

/** A frame to put around the head. */
export class RoleHeadFrameItem extends RoleHeadFrameItemUI {
  UpdateItem({ data: look }: UIListItemData<Look>, select: boolean): void {
    this.head.UpdateRoleInfo(roleState.myHead, look.fashion_id);
    this.head.gray = !hasLook(look);
    this.nameTxt.text = look.title_name;
    this.usingImg.visible = look.fashion_id === DataCenter.myHeadFrame;
    // Set on every update, to false as well: a row that is used again would otherwise keep its
    // mark.
    this.isSelect = select;
  }

  set isSelect(value: boolean) {
    this.selectImg.visible = value;
  }
}
