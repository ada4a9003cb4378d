import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { DataCenter } from '#modules/start/login/DataCenter';
import { p_chat_role } from './chatMessages.ts';

/** How the writers in the chat have last looked. Their older lines show them so, too. */
export class ChatRoleInfoData {
  static get ins(): ChatRoleInfoData {
    return perRole(ChatRoleInfoData);
  }

  private readonly infoObj = new Map<number, p_chat_role>();
  /** The player himself. What the role state doesn't know stays as the server last said it. */
  private myChatInfo = new p_chat_role();

  setChatRoleInfo(role: p_chat_role): void {
    if (role.role_id <= 0) return;
    if (role.role_id === roleState.myRoleID) {
      this.myChatInfo = role;
      return;
    }
    this.infoObj.set(role.role_id, role);
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_CHAT_ROLE_INFO, role);
  }

  getChatRoleInfo(roleId: number): p_chat_role | null {
    return roleId === roleState.myRoleID ? this.getMyChatRoleNewInfo() : (this.infoObj.get(roleId) ?? null);
  }

  getMyChatRoleNewInfo(): p_chat_role {
    return Object.assign(this.myChatInfo, {
      role_id: roleState.myRoleID,
      role_name: roleState.myRoleName,
      level: roleState.myLevel,
      vip_level: roleState.vipLevel,
      head: roleState.myHead,
      head_frame: DataCenter.myHeadFrame,
      chat_bubble: DataCenter.myChatSkinId,
      prefix: roleState.prefix,
      title: DataCenter.user?.base.title ?? this.myChatInfo.title,
    });
  }
}
