/*
 * Shows one entry in the list of private talks: a partner with his head, name and unread mark, or,
 * if the data is null, a picture that leads to the friends. UpdateItem keeps the partner's id, by
 * which the close button later deletes his talk once the player has confirmed it.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { ChatPrivateItemUI } from '#res/chat/ChatPrivateItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ChatDataCenter } from '../ChatDataCenter.ts';
import type { PrivateChatVO } from '../PrivateChatVO.ts';

/** Somebody whom the player talks to, or the way to others. */
export class ChatPrivateItem extends ChatPrivateItemUI {
  /**
   * It is 0 for the entry without a partner.
   */
  private roleId!: number;

  protected override initData(): void {
    this.roleId = 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnClose, this.askToForget);
    this.addOnClick(this, this.imgAdd, () => {
      SystemAccess.gotoSystemPanelById(PanelEventConstants.FRIEND, 0, ModuleCommand.CLOSE_CHAT_DIALOG);
    });
  }

  UpdateItem({ data: partner }: UIListItemData<PrivateChatVO | null>): void {
    this.roleId = partner?.role_id ?? 0;
    this.head.visible = this.btnClose.visible = this.txtName.visible = partner !== null;
    this.imgAdd.visible = partner === null;
    if (partner) {
      this.head.UpdateRoleInfo(partner.head, partner.head_frame, partner.level, partner.vip_level);
      this.txtName.text = partner.role_name;
    }
    const unread = ChatDataCenter.instance.getPrivateRedPointNumByRoleId(this.roleId);
    this.SetRedPoint(this, unread > 0, 4, 4);
  }

  set isSelect(value: boolean) {
    this.imgSelect.visible = value;
  }

  private askToForget(): void {
    // The id is copied before the question is asked, because UpdateItem may give this entry to
    // another partner while the dialog is open, and his talk would be deleted instead.
    const { roleId } = this;
    const forget = () => ChatDataCenter.instance.deletePrivateChatByRoleId(roleId);
    TipsUtil.showDialog(this, '确认要删除该好友的所有聊天记录吗？', '提示', forget);
  }
}
