/*
 * Shows one member of the legion with power and contribution, and lets the player send a gift or
 * look at the member. `UpdateItem` stores the member's id, and both taps read it from there, so a
 * row that is filled again acts for the member it shows now.
 */
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { FamilySendGiftItemUI } from '#res/familyTask/FamilySendGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { FamilyMemberItemVO } from '../../family/FamilyMemberItemVO.ts';
import { FamilyTaskDataCenter } from '../FamilyTaskDataCenter.ts';

/** A member who may get a gift. */
export class FamilySendGiftItem extends FamilySendGiftItemUI {
  private roleId!: number;

  protected override initData(): void {
    this.roleId = 0;
  }

  protected override addClick(): void {
    const { TASK_TYPE_FAMILY_MEMBER_PRESENT: type } = FamilyTaskDataCenter;
    // The id is read at the tap, not when the listener is added; at that time it is still 0 or
    // another member's.
    this.addOnClick(this, this.btnSend, () => FamilyTaskDataCenter.instance.m_family_task_do_tos(type, this.roleId));
    this.addOnClick(this, this.head, () => TipsUtil.openRoleOtherInfo(this.roleId));
  }

  /** `parameter`: whether the player has gifts left. */
  UpdateItem({ data: vo, parameter: hasGifts }: UIListItemData<FamilyMemberItemVO, boolean>): void {
    this.roleId = vo.role_id;
    this.head.UpdateRoleInfo(vo.head, vo.head_frame, vo.role_level, vo.vip_level);
    this.nameTxt.text = vo.role_name;
    CommonPrefixItem.showFor(this.nameTxt, vo);
    this.powerTxt.text = `战力：${vo.power}`;
    const { total_contrib = 0, today_contrib = 0 } = vo.member ?? {};
    this.contribTxt.text = `贡献：${total_contrib} (今日获得${today_contrib})`;
    // Whoever is on today's list of receivers gets a disabled button and no red point, even while
    // gifts are left.
    const hasGot = FamilyTaskDataCenter.instance.getSendGiftTargetList().includes(vo.role_id);
    this.btnSend.disabled = hasGot;
    this.SetRedPoint(this.btnSend, hasGifts && !hasGot);
  }
}
