/*
 * Takes server messages about members and applicants, writes them into `FamilyDataCenter` and then
 * raises a module event. The state is changed before the event, so listeners read the new one. A
 * change of leader is the exception: it changes nothing here but asks the server for the player's
 * own legion again.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { SocketCommand } from '#modules/SocketCommand';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from './FamilyDataCenter.ts';
import type { m_family_members_toc, m_family_reply_join_toc, m_family_set_title_toc } from './familyMessages.ts';

/**
 * Looked up at each call, because `FamilyDataCenter.reset` forgets the instance and a kept one
 * would be stale.
 */
const legion = () => FamilyDataCenter.instance;

/** Keeps the members of the player's legion, and those who want to join it, as the server tells them. */
export class FamilyMembersController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_MEMBERS, this.onMembers);
    this.addSocketListener(SocketCommand.FAMILY_UPDATE_MEMBER, ({ member }) => {
      legion().updateMember(member);
      this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_MEMBER);
    });
    this.addSocketListener(SocketCommand.FAMILY_SET_TITLE, this.onTitle);
    this.addSocketListener(SocketCommand.FAMILY_SET_OWNER, ({ return_self }) => {
      if (return_self) TipsUtil.showTips('团长转让成功！');
      legion().m_family_self_tos();
    });
    this.addSocketListener(SocketCommand.FAMILY_APPLY_LIST, ({ apply_list }) => {
      legion().applyList = apply_list;
      this.dispatchEvent(ModuleCommand.INFO_FAMILY_APPLY_LIST);
    });
    this.addSocketListener(SocketCommand.FAMILY_REPLY_JOIN, this.onApplicantAnswered);
  }

  private onMembers({ members, is_robot_family, impeach_hour }: m_family_members_toc): void {
    // Must be read before the update, which replaces the rows that the player's title comes from.
    const wasLeader = legion().isSecOwner;
    if (legion().familyInfo) {
      legion().updateMemberList(members);
      Object.assign(legion(), { is_robot_family, impeach_hour });
    }
    // `askForApplicants` checks the new title itself, so a rise from 7 to 8 sends the request,
    // while 8 to 9 does not.
    if (!wasLeader) legion().askForApplicants();
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_MEMBER);
  }

  private onTitle({ return_self, role_id, title }: m_family_set_title_toc): void {
    if (return_self) TipsUtil.showTips('军团职位设置成功！');
    legion().updateMemberTitle(role_id, title);
    // Works only after the title is stored, as `askForApplicants` reads it from the player's row;
    // one who falls below deputy asks for nothing.
    if (role_id === roleState.myRoleID) legion().askForApplicants();
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_MEMBER);
  }

  private onApplicantAnswered({ target_role_id }: m_family_reply_join_toc): void {
    // Id 0 empties the whole list; another id takes out just that applicant.
    if (target_role_id === 0) legion().applyList = null;
    else legion().removeApplyRoleByID(target_role_id);
    this.dispatchEvent(ModuleCommand.INFO_FAMILY_APPLY_LIST);
  }
}
