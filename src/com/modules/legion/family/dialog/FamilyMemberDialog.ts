/*
 * Lists the members of the legion and lets its leaders act on them. Opening asks the server for
 * the members and draws at once from what FamilyDataCenter already holds. Refresh takes rows,
 * buttons, red point and head count from that shared state and keeps no copy of its own. An event
 * carrying a member and a position opens the menu for that member, and a press outside the menu
 * hides it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Point } from '#engine/geom/Point';
import { TodayTipSetting } from '#modules/start/setting/TodayTipSetting';
import { FamilyMemberPanelUI } from '#res/family/FamilyMemberPanelUI';
import { UIList } from '#ui/lists/UIList';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import type { FamilyMemberItemVO } from '../FamilyMemberItemVO.ts';
import { FamilyManagerView } from '../view/FamilyManagerView.ts';
import { FamilyMemberItem } from '../view/FamilyMemberItem.ts';
import { FamilyActiveGetTipDialog } from './FamilyActiveGetTipDialog.ts';
import { FamilyAlertDialog } from './FamilyAlertDialog.ts';

/** All members. Leaders manage them here, call for more, and say who may come. */
export class FamilyMemberDialog extends FamilyMemberPanelUI {
  private members!: UIList<FamilyMemberItem>;
  /**
   * Made when a member is first managed, then hidden and shown again instead of being built anew.
   */
  private manager: FamilyManagerView | null = null;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.members = UIList.SetUIList(this, this.listBox, FamilyMemberItem);
    this.members.SetSpace(0, 5);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.OPEN_FAMILY_MANAGER_VIEW, this, this.manage);
    this.on(EventType.MOUSE_DOWN, this, this.stopManaging);
  }

  protected override addClick(): void {
    const { TYPE_RECRUIT, TYPE_SETTING } = FamilyAlertDialog;
    const open = (type: number) => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, { type });
    this.addOnClick(this, this.btnRecruit, () => open(TYPE_RECRUIT));
    this.addOnClick(this, this.btnSetLimit, () => open(TYPE_SETTING));
    this.addOnClick(this, this.btnApplyList, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_APPLY_LIST_DIALOG));
    this.addOnClick(this, this.btnTip, () => new FamilyActiveGetTipDialog().open(false));
  }

  override onOpen(): void {
    const legion = FamilyDataCenter.instance;
    legion.m_family_members_tos();
    // Leaders see the weak members here, so the red point needn't call them again today.
    if (legion.isSecOwner) TodayTipSetting.setTodayTip(FamilyDataCenter.FAMILY_TIPS_LOW);
    this.Refresh();
  }

  protected override Refresh(): void {
    const legion = FamilyDataCenter.instance;
    const { isSecOwner, familyInfo, memberList } = legion;
    const places = this.heldPlaces;
    // With an empty map everybody gets 0, so the comparison of places is a tie and sortMember
    // alone decides. Somebody missing from a filled map gets its size as his place.
    const placeOf = ({ role_id }: FamilyMemberItemVO) => places.get(role_id) ?? places.size;
    // The copy that toSorted makes leaves the order of the shared memberList untouched.
    this.members.array = memberList.toSorted(
      (one, other) => placeOf(one) - placeOf(other) || legion.sortMember(one, other),
    );
    // Members without the rights still see these buttons, but can't press them.
    for (const button of [this.btnApplyList, this.btnRecruit, this.btnSetLimit]) button.disabled = !isSecOwner;
    this.SetRedPoint(this.btnApplyList, legion.getApplyRedPointNum() > 0);
    // Before the legion's info is there, level 0 is looked up; without a row for it the text reads
    // 0/0.
    const most = ConfigManager.cfg_familyCache.get(familyInfo?.level ?? 0)?.max_member ?? 0;
    this.countTxt.text = `成员：${familyInfo?.cur_members ?? 0}/${most}`;
  }

  // ---- managing one of them ----

  /** While the menu of a member is open, all rows keep their places, as it points at one of them. */
  private get heldPlaces(): ReadonlyMap<number, number> {
    if (!this.manager?.visible) return new Map();
    return new Map([...this.members.array].map(([place, { data }]) => [data.role_id, place]));
  }

  private manage({ pos, vo }: { pos: Point; vo: FamilyMemberItemVO }): void {
    this.manager ??= this.addChild(new FamilyManagerView());
    // The position comes in coordinates of the stage, while the menu is a child of this dialog and
    // needs local ones.
    this.manager.show(vo, this.globalToLocal(pos));
  }

  private stopManaging({ target }: StageEvent): void {
    // A press on the menu itself must leave it open, or its own buttons would vanish under the
    // finger. Hiding it doesn't sort the rows; that waits for the next Refresh.
    if (this.manager && !this.manager.contains(target)) this.manager.visible = false;
  }
}
