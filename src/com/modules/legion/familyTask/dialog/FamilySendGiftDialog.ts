/*
 * Shows the other members of the legion with a button to send each a gift, and lets the player
 * collect what he was sent. Opening it asks for members and tasks if they are missing, and Refresh
 * draws from the two data centers whatever is known by then. Taps just send requests or open other
 * dialogs; nothing is counted up here.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilySendGiftPanelUI } from '#res/familyTask/FamilySendGiftPanelUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyDataCenter } from '../../family/FamilyDataCenter.ts';
import type { FamilyMemberItemVO } from '../../family/FamilyMemberItemVO.ts';
import { FamilyTaskDataCenter } from '../FamilyTaskDataCenter.ts';
import { FamilySendGiftItem } from '../view/FamilySendGiftItem.ts';

const { TASK_TYPE_FAMILY_MEMBER_PRESENT, OP_COLLECT } = FamilyTaskDataCenter;

/** The player sends supplies to other members, and collects what they have sent him. */
export class FamilySendGiftDialog extends FamilySendGiftPanelUI {
  private rewards!: UIGoodsListViewH;
  private members!: UIList<FamilySendGiftItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
    this.members = UIList.SetUIList(this, this.listBox, FamilySendGiftItem);
    this.members.SetSpace(0, 6);
    // comrades() sorts receivers to the end. Keeping places by role id stops a row from jumping
    // away from under the finger once its gift is sent.
    this.members.keepPlacesBy(({ role_id }) => role_id);
    this.emptyTips.UpdateInfo('军团中还没有其他同袍哦~', true, '前往招募', this, () => {
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG);
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.onekey, () => {
      const tasks = FamilyTaskDataCenter.instance;
      // The button is gray when there is nothing to collect, and a tap on it then sends nothing.
      if (this.toCollect > 0) tasks.m_family_task_op_tos(TASK_TYPE_FAMILY_MEMBER_PRESENT, OP_COLLECT);
    });
    this.addOnClick(this, this.txtLink2, () => {
      // The log reads the length of the array, so it gets an empty one while the task is unknown.
      const array = FamilyTaskDataCenter.instance.gifts?.give_list ?? [];
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_GIFI_LOG_DIALOG, { array });
    });
  }

  /**
   * Draws at once with what is there, even if a request has just gone out.
   */
  override onOpen(): void {
    if (FamilyDataCenter.instance.memberList.length === 0) FamilyDataCenter.instance.m_family_self_tos();
    if (!FamilyTaskDataCenter.instance.isHasTaskInfo()) FamilyTaskDataCenter.instance.m_family_task_info_tos();
    this.Refresh();
  }

  private get toCollect(): number {
    return FamilyTaskDataCenter.instance.gifts?.remain_fetch_times ?? 0;
  }

  protected override Refresh(): void {
    const row = ConfigManager.cfg_family_taskCache.get(TASK_TYPE_FAMILY_MEMBER_PRESENT);
    // Without a row the maximum is 0, so `hasGifts` is false and the list stays hidden.
    const { max_progress = 0 } = row ?? {};
    const { gifts } = FamilyTaskDataCenter.instance;
    const { progress = 0 } = gifts ?? {};
    // With a maximum of 4, a progress of 3 still shows the list; at 4 `imgNot` takes its place.
    const hasGifts = progress < max_progress;
    this.rewards.array = row ? GoodsVO.parseRewards(row, 'present_gift_') : [];
    this.progressTxt.text = gifts ? `赠送次数：${progress} / ${max_progress}` : '';
    this.onekey.gray = this.toCollect <= 0;
    this.SetRedPoint(this.onekey, this.toCollect > 0);
    this.imgNot.visible = !hasGifts;
    this.members.visible = hasGifts;
    // Until the server has answered, it isn't known which members have got a gift already.
    this.members.parameter = gifts !== undefined && hasGifts;
    this.members.array = comrades();
    // When all gifts are sent the list is hidden anyway, and the hint about missing comrades would
    // be wrong.
    this.emptyTips.visible = hasGifts && this.members.length === 0;
  }
}

/** The other members, those without a gift first. */
function comrades(): FamilyMemberItemVO[] {
  const legion = FamilyDataCenter.instance;
  const given = FamilyTaskDataCenter.instance.getSendGiftTargetList();
  const hasGot = ({ role_id }: FamilyMemberItemVO) => Number(given.includes(role_id));
  // filter makes a new array, so sorting it leaves the legion's own list in its order. hasGot
  // gives 0 or 1: a member without a gift against one with it yields -1 and comes first, and a tie
  // goes to sortMember2.
  return legion.memberList
    .filter(({ role_id }) => role_id !== roleState.myRoleID)
    .sort((one, other) => hasGot(one) - hasGot(other) || legion.sortMember2(one.member!, other.member!));
}
