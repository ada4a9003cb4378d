/*
 * Shows a legion member with power and any post already held, and a button that gives the member
 * the list's post. UpdateItem keeps the member's id and the post's id, which the button sends to
 * the server together.
 */
import { StringUtil } from '#core/util/StringUtil';
import type { FamilyMemberItemVO } from '#modules/legion/family/FamilyMemberItemVO';
import { WarRenMianItemUI } from '#res/war/WarRenMianItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showCandidate } from '../showCandidate.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

/** A member who could get the post that the list is for. */
export class WarRenMianItem extends WarRenMianItemUI {
  private roleId!: number;
  private postId!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () =>
      WarDataCenter.instance.m_war_family_set_title_tos_req(this.roleId, this.postId),
    );
  }

  UpdateItem({ data: member, parameter: postId }: UIListItemData<FamilyMemberItemVO, number>): void {
    const { warfamilytitle, affairs_level } = WarDataCenter.instance;
    // Gives undefined for a member without a post, and the last entry if several name the same
    // member.
    const held = [...warfamilytitle.values()].findLast(({ role_id }) => role_id === member.role_id);
    this.roleId = member.role_id;
    // This is the post to be given, from the list's parameter, not the one that the member holds
    // now.
    this.postId = postId;
    this.powerTxt.text = `战力 ${StringUtil.numberToString(member.power, 2)}`;
    // The name of a post depends on the affairs level as well as on its id.
    const post = held && WarDataCenter.instance.getWarfamilyTitleIdToName(held.title_id, affairs_level);
    showCandidate(this, member, post);
  }
}
